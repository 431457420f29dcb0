using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Mansion3d;

/// <summary>Shows a room from near, with the edges of what lies above and below it, and slides to neighbouring rooms.</summary>
public sealed class RoomPager : EngineBehaviour
{
    /// <summary>RoomWidth and RoomHeight are the distances to the next rooms. The pattern of roof, floor and lawn repeats every RoomWidth.</summary>
    private const float SlideSpeed = 2, RoomWidth = 618, RoomHeight = 624, MaxCharacterShiftUp = 170, MaxPrepareTime = 0.4f;

    /// <summary>The template of a <see cref="RoomView"/>. Three of them form a column: the middle one, the one above and the one below.</summary>
    public Template? RoomTemplate;

    /// <summary>The parent of each view's <see cref="RoomView.Overhang"/>. It lies in front of all rooms.</summary>
    public Node? OverhangRoot;

    private readonly List<RoomView> roomViews = [], leavingRoomViews = [];
    private MansionScene? house;
    private Vector3 restPosition;
    private Vector2 fullSlideDistance;
    private float slideProgress = 1;

    /// <summary>The room in the middle of the screen, or the one that is sliding there.</summary>
    public RoomView? MiddleRoom { get; private set; }

    public bool IsMoving => slideProgress < 1;

    public void Show(MansionScene house, MansionRoom room)
    {
        this.house = house;
        foreach (var view in roomViews) DestroyRoomView(view);
        roomViews.Clear();
        AddRoomViewColumn(room, Vector2.Zero);
        slideProgress = 1;
    }

    /// <param name="side">1 slides to the room on the right, -1 to the one on the left.</param>
    /// <param name="up">1 slides to the room above, -1 to the one below.</param>
    public void SlideToRoom(MansionRoom room, int side, int up)
    {
        if (IsMoving) return;
        leavingRoomViews.AddRange(roomViews);
        roomViews.Clear();
        fullSlideDistance = new Vector2(side * RoomWidth, up * RoomHeight);
        AddRoomViewColumn(room, fullSlideDistance);
        foreach (var view in roomViews) PreloadPictures(view.Node);
        slideProgress = -MaxPrepareTime;
        PlaySound(SoundId.SE_0090_SlideUI);
    }

    /// <summary>Returns which room of the column a point in the world lies in: 1 for the room above, -1 for the one below.</summary>
    public int GetRelativeFloorAt(Vector3 place) => (int)MathF.Round(Node.ToLocal(place).Y / RoomHeight);

    protected override void OnCreated() => restPosition = Node.LocalPosition;

    protected override void Update()
    {
        if (Engine.ScreenManager.IsScreenSizeChanged) MoveLowerCharactersUp();
        if (!IsMoving) return;
        // Waits a moment for the pictures of the new rooms to be unpacked.
        if (slideProgress < 0)
        {
            slideProgress = roomViews.TrueForAll(static view => ArePicturesPreloaded(view.Node))
                ? 0 : Math.Min(0, slideProgress + (World.DeltaTime * SlideSpeed));
            if (slideProgress < 0) return;
            foreach (var view in roomViews) view.Node.SetActive(true);
            // Shortens the surroundings, so that those of the old and the new rooms hardly overlap: their shadows would be twice as dark there.
            if (fullSlideDistance.X != 0)
                CropSurroundings(fullSlideDistance.X > 0 ? ImageFillDirection.Right : ImageFillDirection.Left, fullSlideDistance.X > 0
                    ? ImageFillDirection.Left : ImageFillDirection.Right);
        }
        slideProgress = Math.Min(1, slideProgress + (World.DeltaTime * SlideSpeed));
        var slid = fullSlideDistance * MathF.Sin(slideProgress * MathF.PI / 2);
        Node.LocalPosition = restPosition - new Vector3(slid, 0);
        MoveLowerCharactersUp(slid.Y);
        if (IsMoving) return;
        foreach (var view in leavingRoomViews) DestroyRoomView(view);
        leavingRoomViews.Clear();
        CropSurroundings(ImageFillDirection.Whole, ImageFillDirection.Whole);
        foreach (var view in roomViews) view.Node.LocalPosition -= new Vector3(fullSlideDistance, 0);
        Node.LocalPosition = restPosition;
    }

    protected override void LateUpdate()
    {
        foreach (var view in roomViews.Concat(leavingRoomViews))
        {
            if (view.Overhang is not { } overhang) continue;
            overhang.SetParent(OverhangRoot);
            overhang.SetActive(view.Node.IsActive);
            overhang.WorldPosition = view.Node.WorldPosition;
        }
    }

    private static void DestroyRoomView(RoomView view)
    {
        view.Overhang?.DestroyNow();
        view.Node.DestroyNow();
    }

    private void CropSurroundings(ImageFillDirection before, ImageFillDirection after)
    {
        foreach (var image in leavingRoomViews.SelectMany(view => view.SurroundingImages)) image.FillDirection = before;
        foreach (var image in roomViews.SelectMany(view => view.SurroundingImages)) image.FillDirection = after;
    }

    private void AddRoomViewColumn(MansionRoom room, Vector2 place)
    {
        // Adds the rooms from top to bottom, because later views lie in front. The floor of an upper room belongs to the view of the room below,
        // and has to cover the upper room's lower edge.
        for (var floor = 1; floor >= -1; floor--)
        {
            var shown = house?.FindRoom(room.Id + (floor * 100));
            // When the player goes up or down, two of the three rooms already have a view, which is reused.
            if ((leavingRoomViews.Find(view => shown is not null && view.Room == shown) ?? InstantiateTemplate(RoomTemplate, Node)?.Get<RoomView>())
                is not { } view)
                continue;
            if (!leavingRoomViews.Remove(view))
            {
                view.Node.SetActive(place == Vector2.Zero);
                view.Node.LocalPosition = new Vector3(place.X, place.Y + (floor * RoomHeight), 0);
                if (place.Y > 0) view.Node.SiblingIndex = 0;
                if (shown is not null) view.Show(shown);
                else view.ShowRoofOrLawn(floor > 0);
            }
            if (floor == 0) (MiddleRoom = view).NodeToRaise = Node.Parent!;
            roomViews.Add(view);
        }
        MoveLowerCharactersUp();
    }

    /// <summary>
    /// Raises the characters in the room below, as usually only the top of that room is visible. The more of it is visible, as when the game's window
    /// is tall or the rooms slide, the less they are raised: otherwise they would seem to float.
    /// </summary>
    private void MoveLowerCharactersUp(float slid = 0)
    {
        var high = MaxCharacterShiftUp - RoomHeight + slid - ((Engine.ScreenManager.VirtualGameHeight - EngineConfig.HEIGHT_16_9) / 2);
        foreach (var view in roomViews.Concat(leavingRoomViews))
            view.Residents?.Node.LocalPosition = new Vector3(0, Math.Clamp(high - view.Node.LocalPosition.Y, 0, MaxCharacterShiftUp), 0);
    }
}
