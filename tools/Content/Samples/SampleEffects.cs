using System.Numerics;
using Rokkaku.Art.Puppets;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Content.Samples;

/// <summary>Shows the skill effects of every character on a piece: the piece is hit, disappears and comes back.</summary>
public sealed class SampleEffects : Component
{
    private const float Held = 0.4f, Pause = 0.6f, Small = 0.78f;
    private const int Columns = 4;

    protected override void OnStarted()
    {
        string[] names = [.. CharacterData.Characters.Keys, "general", "villain"];
        for (var i = 0; i < names.Length; i++)
        {
            var place = new Node(names[i], Node) { LocalPosition = new Vector3(i % Columns * 155 - 232, 440 - i / Columns * 215, 0) };
            var piece = new Node("Piece", place).Add(new SpriteView
            {
                SortingOrder = 60,
                Sprite = World.Assets.Load<Sprite>(CharacterData.Characters.Keys.ElementAt((i * 5 + 3) % 18) + "_piece_joy"),
            });
            StartRoutine(Play(place, piece, Make(names[i] + "_touch", place), Make(names[i] + "_leave", place)));
        }
    }

    private static IEnumerator<Wait?> Play(Node place, SpriteView piece, OneShotEffect? touch, OneShotEffect? leave)
    {
        while (!place.IsGone)
        {
            piece.Node.LocalScale = new Vector3(Small, Small, 1);
            touch?.PlayEffect();
            yield return Wait.Seconds(Held);
            piece.Node.SetActive(false);
            leave?.PlayEffect();
            yield return Wait.Seconds(Pause);
            piece.Node.SetActive(true);
            piece.Node.LocalScale = Vector3.One;
        }
    }

    private OneShotEffect? Make(string name, Node place) => World.Assets.TryLoad<Template>(name)?.Instantiate(place).GetOrAdd<OneShotEffect>();
}
