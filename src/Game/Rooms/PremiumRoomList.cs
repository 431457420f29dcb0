using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Rooms;

/// <summary>The halls, one above the other, with everybody who is there. A closed one is cut open.</summary>
public sealed class PremiumRoomList : PageBase
{
    private static readonly string[] Papers = ["hall_stage_teal", "hall_stage_gold", "hall_stage_tan"];

    public Node? Halls;

    private RowList<PremiumRoomInfo>? list;
    private bool isBusy;

    private enum Button { Enter, Open }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (isBusy) return;
        if (id == HomeScene.ButtonId.Back) Selected = PageId.Mansion;
        else if (id == HomeScene.ButtonId.QuestionButton) AppClient.AppSettings.SpotTutorial.Open(SpotTutorial.Id.PremiumRoom);
        else if (id is HomeScene.ButtonId.BattleOk or HomeScene.ButtonId.PremiumShop) Selected = PageId.PremiumShop;
    }

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(SpotTutorial.Id.PremiumRoom);

    protected override void Started()
    {
        DiscardCache = true;
        list = new RowList<PremiumRoomInfo>(Halls, "PremiumRoomListBanner", Write);
        Show();
        IsReady = true;
    }

    private void Show() => list!.Show(AppClient.AppSettings.prmRoomTable.GetPremiumRoomAll());

    private void Write(Node banner, PremiumRoomInfo hall)
    {
        banner.Name = $"Hall{hall.Number}";
        banner.SetText("Name", AppText.Common("HallName", hall.Number));
        banner.SetPicture("Frame", Papers[(hall.prm_room_no - 1) % Papers.Length]);
        banner.Show("Closed", !hall.is_release);
        banner.Show("Open", !hall.is_release);
        banner.Show("Event", hall.is_release && hall.prm_bonds_event_id > 0);
        banner.Show("Inside", hall.is_release);
        if (hall.is_release && banner.GetInChildren<HallView>(true) is { } inside)
        {
            inside.Furnish(hall.items);
            inside.Show(HomeScene.Instance!.Halls.ResidentsOf(hall));
        }
        Bind<Button>(banner, _ => Press(hall));
    }

    private void Press(PremiumRoomInfo hall)
    {
        if (hall.is_release) Select(PageId.PremiumRoom, hall);
        else if (!isBusy) StartRoutine(CoOpen(hall));
    }

    private IEnumerator<Wait?> CoOpen(PremiumRoomInfo hall)
    {
        isBusy = true;
        yield return StartRoutine(RoomOpening.CoOpen(this, hall));
        isBusy = false;
        if (hall.is_release) Show();
    }
}
