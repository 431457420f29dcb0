using System.Numerics;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Home;

/// <summary>The first page: the house on its turntable. Whoever is tapped does something and says a line.</summary>
public sealed class Mansion : PageBase
{
    private const string Known = "home_known";
    private const float Reading = 4;

    public Template? House;

    /// <summary>The balloon, and what is said in it.</summary>
    public Node? Balloon;
    public Label? Words;

    private MansionScene? house;
    private float untilSilence;

    private enum Way { TurnLeft, TurnRight }

    protected override void Created()
    {
        house = InstantiateTemplate(House, Engine.SceneRoot)?.Get<MansionScene>();
        if (house?.Camera is { } camera) camera.Tapped = Tap;
        Bind<Way>(Node, way =>
        {
            AnswerWith(SoundId.None);
            house?.Camera?.Turn(way == Way.TurnLeft ? 1 : -1);
        });
        var isKnown = World.Preferences.Has(Known);
        World.Preferences.SetInt(Known, 1);
        if (house?.Front is { } front) Say(front, isKnown ? "おかえりっ！" : "いらっしゃいっ！");
    }

    protected override void Enabled()
    {
        house?.Node.SetActive(true);
        house?.Refresh();
    }

    protected override void Disabled() => house.OrNull()?.Node.SetActive(false);

    protected override void Destroyed() => house.OrNull()?.Node.Destroy();

    protected override void Update()
    {
        if (untilSilence <= 0) return;
        untilSilence -= World.DeltaTime;
        if (untilSilence <= 0 || house?.Camera is { IsMoving: true }) Hush();
    }

    private void Tap(Vector2 point)
    {
        if (house?.RoomAt(point) is not { OwnerId: not 0 } room) return;
        room.Greet();
        Say(room, ResourceManager.CharacterDatabase.GetCharacterBondsTalk(room.OwnerId, World.Random)?.Text);
    }

    private void Say(MansionRoom room, string? words)
    {
        if (string.IsNullOrEmpty(words) || Balloon is null) return;
        Words?.Text = words;
        Balloon.SetActive(true);
        var head = room.HeadPlace;
        Balloon.UseRect().AnchoredPosition = new Vector2(Math.Clamp(head.X + 110, -150, 150), head.Y + 44);
        untilSilence = Reading;
        PlaySound(SoundId.SE_1210_TalkCutIn1);
    }

    private void Hush()
    {
        untilSilence = 0;
        Balloon?.SetActive(false);
    }
}
