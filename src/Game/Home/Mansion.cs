using System.Numerics;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Home;

/// <summary>The first page: the house on its turntable. A tapped room comes near; there one visits whoever lives in it.</summary>
public sealed class Mansion : PageBase
{
    private const string Known = "home_known";
    private const float Reading = 4;

    private static readonly HomeView RoomFrame = HomeView.Page("おくりもの", new HomeWay(HomeScene.ButtonId.Makeover, "icon_furniture", "もようがえ"), new HomeWay(HomeScene.ButtonId.CharaChange, "icon_friends", "住む人"));

    /// <summary>The pages that rise over a room, by the buttons that open them.</summary>
    private static readonly Dictionary<HomeScene.ButtonId, string> Sheets = new()
    {
        [HomeScene.ButtonId.Makeover] = "FurnitureList",
        [HomeScene.ButtonId.CharaChange] = "CharacterList",
        [HomeScene.ButtonId.LivingTogether] = "CharacterList",
        [HomeScene.ButtonId.GiftButton] = "GiftList",
        [HomeScene.ButtonId.BattleOk] = "GiftList",
    };

    public Template? House;
    public RoomStage? Stage;

    /// <summary>The balloon, and what is said in it.</summary>
    public Node? Balloon;
    public Label? Words;

    private MansionScene? house;
    private float untilSilence;

    private enum Way { TurnLeft, TurnRight }

    /// <summary>The room that is looked at from near.</summary>
    public MansionRoom? Current { get; private set; }

    /// <summary>Looks at a room from near, or at the whole house again.</summary>
    /// <param name="room">For example MansionScene.Instance.FindRoom(203).</param>
    public void Zoom(MansionRoom? room)
    {
        Current = room;
        Stage?.Node.Parent?.SetActive(room is not null);
        house?.Camera?.IsHeld = room is not null;
        Hush();
        if (room is not null)
        {
            house!.Camera?.Face(room.Id);
            Stage?.Show(house, room);
        }
        HomeScene.Instance?.Frame?.Show(room is null ? HomeView.Home : RoomFrame);
    }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (Current is null || Stage is not { View: { } view, IsMoving: false }) return;
        if (id == HomeScene.ButtonId.Back) Zoom(null);
        else if (Sheets.TryGetValue(id, out var sheet) && !RoomSheet.Open(this, view, sheet, id)) HomeScene.TellNotYet(sheet);
    }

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
        if (house?.GetCurrentTargetRoom() is { } front) Say(front, isKnown ? "おかえりっ！" : "いらっしゃいっ！");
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
        if (house?.RoomAt(point) is { } room) Zoom(room.Room);
    }

    private void Say(MansionRoom room, string? words)
    {
        if (string.IsNullOrEmpty(words) || Balloon is null || house?.Rooms.First(shown => shown.Room == room) is not { } place) return;
        Words?.Text = words;
        Balloon.SetActive(true);
        var head = place.HeadPlace;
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
