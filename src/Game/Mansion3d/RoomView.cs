using System.Numerics;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Furniture;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Mansion3d;

/// <summary>A room from near, with those who live there. It follows every change of its room.</summary>
public sealed class RoomView : EngineBehaviour
{
    private const float CutTime = 0.8f, FallTime = 0.3f;
    private const int Snips = 5;

    public FurnishedRoom? Walls;
    public Residents? Residents;

    /// <summary>What the owner has brought along. It leaves as soon as the player brings furniture.</summary>
    public Image? Own;

    public MansionRoom? Room { get; private set; }

    /// <summary>What has to be moved to move the room, with all that is around it.</summary>
    public Node Carrier { get => field ?? Node; set; }

    public void Show(MansionRoom room)
    {
        Room?.Changed -= Refresh;
        Room = room;
        Room.Changed += Refresh;
        Refresh();
    }

    /// <summary>No room is there, but the roof or the lawn.</summary>
    public void ShowEdge(bool isRoof)
    {
        Walls?.Node.SetActive(false);
        Node.Show(isRoof ? "Roof" : "Lawn");
        Node.Show("Left", false);
        Node.Show("Right", false);
    }

    /// <summary>The scissors run round the front, and it falls towards us.</summary>
    public IEnumerator<Wait?> CoCut()
    {
        if (Node.Find("Plan") is not { } plan) yield break;
        plan.Show("Words", false);
        plan.Show("Eye", false);
        var (scissors, line) = (plan.Find("Scissors")!, plan.Find("Cut")?.Get<Image>());
        var snips = -1;
        for (var share = 0f; share < 1; share += World.DeltaTime / CutTime)
        {
            if ((int)(share * Snips) > snips) PlaySound(SoundId.SE_0070_Toggle);
            snips = (int)(share * Snips);
            line?.FillAmount = share;
            var (place, turn) = OnLine(share);
            scissors.UseRect().AnchoredPosition = place;
            scissors.LocalAngles = new Vector3(0, 0, turn);
            yield return null;
        }
        scissors.SetActive(false);
        for (var share = 0f; share < 1; share += World.DeltaTime / FallTime)
        {
            plan.LocalScale = new Vector3(1 + (share * 0.06f), 1 - (share * share), 1);
            yield return null;
        }
        PlaySound(SoundId.SE_0170_VeryHappy);
    }

    /// <summary>Once round the front, clockwise from its upper middle, as far as a ray from its middle has come.</summary>
    private static (Vector2 Place, float Turn) OnLine(float share)
    {
        const float half = 269;
        var (sin, cos) = MathF.SinCos(share * MathF.Tau);
        var place = new Vector2(sin, cos) * (half / Math.Max(MathF.Abs(sin), MathF.Abs(cos)));
        var turn = MathF.Abs(cos) >= MathF.Abs(sin) ? cos > 0 ? 0 : 180 : sin > 0 ? -90 : 90;
        return (place, turn);
    }

    protected override void Destroyed() => Room?.Changed -= Refresh;

    private void Refresh()
    {
        var room = Room!;
        var isOpen = !room.IsLock && !room.IsUnlock;
        Walls?.Node.SetActive(isOpen);
        Node.Show("Free", isOpen && room.OwnerId == 0);
        Node.Show("Locked", room.IsLock);
        Node.Show("Plan", room.IsUnlock);
        if (room.IsLock) Node.SetText("Level", AppText.Common("MansionLocked", ResourceManager.MansionDatabase.GetMansionExpDataByRoomId(room.Id)?.MansionLevel ?? 0));
        else if (room.IsUnlock) Node.SetText("Number", $"部屋 {room.Id}");
        else Furnish(room);
    }

    private void Furnish(MansionRoom room)
    {
        Walls?.Show(room.OwnerId, room.Furniture.Placed, true);
        var isOwn = room.OwnerId != 0 && room.HasOwnThings;
        Own?.Sprite = isOwn ? ResourceManager.LoadAsset<Platform.Drawing.Sprite>("near_things_" + ResourceManager.CharacterDatabase.GetUnitName(room.OwnerId)) : null;
        Own?.IsOn = isOwn;
        Residents?.Show(room.OwnerId, room.GuestId);
    }
}
