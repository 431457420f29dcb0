/*
 * Follows a source's cue through the mixer; Stop comes first as the default.
 */
namespace Rokkaku.Platform.Audio;

public enum AudioStatus
{
    Stop,
    Preparing,
    Playing,
    Ended,
    Error,
}
