using System.Numerics;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Mansion3d;

/// <summary>One room of the house with whoever lives there. It is open while it looks at us and draws its curtain when it turns away.</summary>
public sealed class TowerRoom : EngineBehaviour
{
    public MeshView? Shell, Curtain;

    /// <summary>What stands in the room, who lives there and the shadow below them: flat, so they always face us.</summary>
    public SpriteView? Things;
    public Node? Resident;
    public CharaController? Owner;

    /// <summary>Up to this angle a room is open, over so many degrees more its curtain closes.</summary>
    private const float Open = 48, Closing = 20, Hidden = 112;

    /// <summary>Who is drawn with their furniture and never gets up.</summary>
    private static readonly string[] AtRest = ["nami", "nemuru", "sheet"];

    private static readonly ECharaMotion[] Gestures = [ECharaMotion.Happy, ECharaMotion.Unique];

    private float untilGesture;
    private bool isSeen;

    public MansionRoom Room { get; private set; } = null!;

    /// <summary>Degrees between its middle and us; to the right above 0.</summary>
    public float Angle { get; private set; }

    /// <summary>Where the head of its owner is seen, in units from the middle of the screen.</summary>
    public Vector2 HeadPlace => TowerShape.Seen(Angle - 10, 262, Node.LocalPosition.Y + 92);

    private bool HasResident => Owner?.UnitId > 0;

    public void Setup(MansionRoom room)
    {
        Room = room;
        Node.LocalPosition = new Vector3(0, (room.Floor - 1) * TowerShape.FloorHeight, 0);
        Node.LocalAngles = new Vector3(0, -((room.Id % 100) - 1) * TowerShape.RoomAngle, 0);
        Shell?.Quads = TowerShape.Shell;
        Curtain?.Quads = TowerShape.Curtain;
        room.Changed += Show;
        Show();
    }

    protected override void Destroyed() => Room.Changed -= Show;

    private void Show()
    {
        var look = Room.OwnerId != 0 ? ResourceManager.CharacterDatabase.GetUnitName(Room.OwnerId) : Room.IsLock ? "card" : "free";
        Shell?.Sprite = ResourceManager.LoadAsset<Sprite>("home_shell_" + look);
        Things?.Sprite = look == "card" ? null : ResourceManager.LoadAsset<Sprite>("home_things_" + look);
        var curtain = look == "card" ? "free" : look;
        Curtain?.Sprite = ResourceManager.LoadAsset<Sprite>("home_curtain_" + curtain);
        Owner?.Show(AtRest.Contains(look) ? 0 : Room.OwnerId);
        untilGesture = 2 + (World.Random.NextSingle() * 8);
    }

    public void Greet()
    {
        if (HasResident) Owner!.PlayMotion(Gestures[World.Random.Next(Gestures.Length)], 0);
    }

    /// <summary>The house has turned.</summary>
    internal void Face(float angle, Quaternion towardsUs)
    {
        Angle = angle;
        var away = MathF.Abs(angle);
        isSeen = away < Hidden;
        Node.SetActive(isSeen);
        if (!isSeen) return;
        Things?.Node.Rotation = towardsUs;
        Resident?.Rotation = towardsUs;
        Resident?.SetActive(away < Open && HasResident);
        Things?.Node.SetActive(away < Open + Closing);
        DrawCurtain(Math.Clamp((away - Open) / Closing, 0, 1), angle > 0);
    }

    protected override void Update()
    {
        if (!isSeen || !HasResident || (untilGesture -= World.DeltaTime) > 0) return;
        untilGesture = 5 + (World.Random.NextSingle() * 10);
        Greet();
    }

    // It comes out from behind that of the neighbour who has turned away before.
    private void DrawCurtain(float closed, bool right)
    {
        if (Curtain?.Node is not { } curtain) return;
        curtain.SetActive(closed > 0);
        curtain.LocalAngles = new Vector3(0, (right ? -1 : 1) * (1 - closed) * TowerShape.RoomAngle, 0);
        var inside = closed < 1 ? 0.99f : 1;
        curtain.LocalScale = new Vector3(inside, 1, inside);
    }
}
