/*
 * Sorts cues for the mixer; sheets store these numbers, so their order must stay.
 */
namespace Rokkaku.Platform.Audio;

public enum CueCategory
{
    Effect,
    Voice,
    Music,
}
