using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Mansion3d;

/// <summary>One room of the house with its characters. Its curtain is open while the room faces the camera, and closes when it turns away.</summary>
public sealed class TowerRoom : EngineBehaviour
{
    public MeshView? Shell, WallDecorationMesh, Curtain;

    /// <summary>
    /// The flat things that are turned towards the camera: furniture, characters,
    /// and the icon of a room where something waits for the player.
    /// </summary>
    public Node? CameraFacingParts;
    public SpriteView? Things, AttentionIcon;
    public TowerRoomFurniture? Furniture;
    public RoomResidents? Residents;

    /// <summary>
    /// Angles between the room and the camera, in degrees around the house. Up to CurtainClosingStartAngle the curtain is open, within the next
    /// CurtainClosingAngleRange degrees it closes, and from HiddenAngle on the room isn't drawn.
    /// </summary>
    private const float CurtainClosingStartAngle = 48, CurtainClosingAngleRange = 20, HiddenAngle = 112;
    private const float PartsTurnPerDegree = 6, IconBobHeight = 3, SideShift = 24, UsualHeadHeight = 92, HeadTopAboveFace = 24;

    /// <summary>Characters who are drawn as a part of their own furniture, and aren't shown a second time beside it.</summary>
    private static readonly string[] CharactersDrawnInFurniture = ["nami", "nemuru", "sheet"];

    private static readonly ECharaMotion[] GreetingMotions = [ECharaMotion.Happy, ECharaMotion.Unique];

    private float attentionIconHeight;

    public MansionRoom Room { get; private set; } = null!;

    /// <summary>Degrees between the middle of the room and the camera; above 0 when the room is on the right.</summary>
    public float AngleFromCamera { get; private set; }

    /// <summary>
    /// Roughly where the owner's head appears, in units from the middle of the screen. Ignores the zoom, and how far the house is moved up or down.
    /// </summary>
    public Vector2 UnscrolledHeadPosition =>
        TowerShape.ToScreen(AngleFromCamera, 258, Node.LocalPosition.Y + HeadHeight)
        + new Vector2(Residents?.Owner?.Node.LocalPosition.X ?? 0, 0);

    // Measured at the face, without a high hat, so that a speech balloon above the head hides less of the floor upstairs.
    private float HeadHeight => Residents?.Owner is { Id: not 0, Body.Figure: { FaceNode: { } face } figure }
        ? Math.Max(UsualHeadHeight, (face.LocalPosition.Y * figure.Node.LocalScale.Y) + HeadTopAboveFace)
        : UsualHeadHeight;

    public void Setup(MansionRoom room)
    {
        Room = room;
        Node.Name = $"room_{room.Id}";
        Node.LocalPosition = new Vector3(0, (room.Floor - 1) * TowerShape.FloorHeight, 0);
        Node.LocalAngles = new Vector3(0, -((room.Id % 100) - 1) * TowerShape.RoomAngle, 0);
        Shell?.Quads = TowerShape.RoomShellQuads;
        WallDecorationMesh?.Quads = TowerShape.WallDecorationQuads;
        Curtain?.Quads = TowerShape.RoomFrontCurtainQuads;
        attentionIconHeight = AttentionIcon?.Node.LocalPosition.Y ?? 0;
        room.Changed += Refresh;
        Refresh();
    }

    public void Greet()
    {
        if (Residents?.Owner is { Id: not 0 } owner) owner.SetAction(GreetingMotions[World.Random.Next(GreetingMotions.Length)]);
    }

    public void Cheer()
    {
        Residents?.Owner?.SetAction(ECharaMotion.Win);
        Residents?.Guest?.SetAction(ECharaMotion.Happy);
    }

    /// <summary>Adapts the room when the house has turned: turns its flat things towards the camera, and opens or closes its curtain.</summary>
    internal void AdaptToCameraAngle(float angle, Quaternion towardsUs)
    {
        AngleFromCamera = angle;
        var away = MathF.Abs(angle);
        Node.SetActive(away < HiddenAngle);
        if (away >= HiddenAngle) return;
        CameraFacingParts?.SetActive(away < CurtainClosingStartAngle + CurtainClosingAngleRange);
        // At the side of the house, things that face the camera would stick out of their room. So there they turn with the room.
        var along = MathF.CopySign(Math.Clamp((away - TowerShape.RoomAngle) * PartsTurnPerDegree, 0, away), angle);
        CameraFacingParts?.WorldRotation = towardsUs * Quaternion.CreateFromAxisAngle(Vector3.UnitY, -along * MathF.PI / 180);
        // At the side of the house a wall hides a part of the room, so the characters move away from it.
        Residents?.Node.LocalPosition = Residents.Node.LocalPosition with { X = SideShift * MathF.Sin(angle * MathF.PI / 90) };
        SlideCurtain(Math.Clamp((away - CurtainClosingStartAngle) / CurtainClosingAngleRange, 0, 1), angle > 0);
    }

    protected override void OnDestroyed() => Room.Changed -= Refresh;

    protected override void Update()
    {
        if (AttentionIcon is { Node.IsActive: true } icon)
            icon.Node.LocalPosition =
                icon.Node.LocalPosition with { Y = attentionIconHeight + (IconBobHeight * MathF.Sin((float)World.Time * 4)) };
    }

    private void Refresh()
    {
        var owner = Room.OwnerId != 0 ? ResourceManager.CharacterDatabase.GetUnitName(Room.OwnerId) : null;
        var isCard = Room.IsLock || Room.IsUnlock;
        var paper = ResourceManager.ItemDatabase.GetInfo(Room.Furniture.Wallpaper) is { ItemId: not ItemId.BLANK_ROOM_WALLPAPER } chosen
            ? chosen.File
            : null;
        // While the player has placed nothing but wallpaper, the basic lamp and the basic rug, the room shows its owner's own furniture.
        var own = Room.ShowsDefaultFurniture ? owner : null;
        Shell?.Sprite = LoadSprite("home_shell_", isCard ? "card" : paper ?? owner ?? "free");
        WallDecorationMesh?.Node.SetActive(own is not null);
        if (own is not null) WallDecorationMesh?.Sprite = LoadSprite("home_hung_", own);
        Things?.Sprite = isCard || (owner is not null && own is null) ? null : LoadSprite("home_things_", own ?? "free");
        Curtain?.Sprite = LoadSprite("home_curtain_", owner ?? "free");
        Furniture?.Show(Room);
        Residents?.Show(Room.ShowsDefaultFurniture && CharactersDrawnInFurniture.Contains(owner) ? 0 : Room.OwnerId, Room.GuestId);
        var iconName = Room.IsUnlock ? "near_scissors" : Room.IsEvent ? "icon_heart" : null;
        AttentionIcon?.Sprite = ResourceManager.LoadAsset<Sprite>(iconName);
        AttentionIcon?.Node.SetActive(iconName is not null);
    }

    private static Sprite? LoadSprite(string part, string of) => ResourceManager.LoadAsset<Sprite>(part + of);

    // Closes the curtain to a share from 0 to 1. It slides out from behind the neighbouring room's curtain, which is closed already.
    private void SlideCurtain(float closed, bool right)
    {
        if (Curtain?.Node is not { } curtain) return;
        curtain.SetActive(closed > 0);
        curtain.LocalAngles = new Vector3(0, (right ? -1 : 1) * (1 - closed) * TowerShape.RoomAngle, 0);
        var inside = closed < 1 ? 0.99f : 1;
        curtain.LocalScale = new Vector3(inside, 1, inside);
    }
}
