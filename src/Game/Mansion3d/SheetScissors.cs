namespace Rokkaku.Game.Mansion3d;

/// <summary>Scissors that cut out a sheet. The sheet then falls and shows the room behind it.</summary>
public sealed class SheetScissors : EngineBehaviour
{
    private const float CutTime = 0.8f, FallTime = 0.3f;
    private const int SnipCount = 5;

    /// <summary>Half the width and half the height of the path on which the scissors move.</summary>
    public Vector2 HalfOutlineSize;

    /// <summary>If above 0, the path cuts off the two upper corners. This is how far from the corner the cut meets each edge.</summary>
    public float CornerCutSize;

    /// <summary>The picture of the line that is already cut. It grows behind the scissors.</summary>
    public Image? AlreadyCutLineImage;

    /// <summary>Moves the scissors once along their path, clockwise from the middle of its upper edge.</summary>
    public IEnumerator<Wait?> CoCut()
    {
        var snips = -1;
        Node.SetActive(true);
        for (var share = 0f; share < 1; share += World.DeltaTime / CutTime)
        {
            if ((int)(share * SnipCount) > snips) PlaySound(SoundId.SE_0070_Toggle);
            snips = (int)(share * SnipCount);
            AlreadyCutLineImage?.FillAmount = share;
            var (place, turn) = GetPlaceOnOutline(share);
            Node.GetOrAddRect().AnchoredPosition = place;
            Node.LocalAngles = new Vector3(0, 0, turn);
            yield return null;
        }
        Node.SetActive(false);
    }

    /// <summary>Lets the sheet tip over towards the player, and then hides it.</summary>
    public IEnumerator<Wait?> CoDropSheet(Node sheet)
    {
        var scale = sheet.LocalScale;
        for (var share = 0f; share < 1; share += World.DeltaTime / FallTime)
        {
            sheet.LocalScale = scale * new Vector3(1 + (share * 0.06f), 1 - (share * share), 1);
            yield return null;
        }
        sheet.SetActive(false);
        sheet.LocalScale = scale;
        PlaySound(SoundId.SE_0170_VeryHappy);
    }

    /// <summary>Returns where the scissors are after this share of the cutting time, and their angle there.</summary>
    internal (Vector2 Place, float Turn) GetPlaceOnOutline(float share)
    {
        var (sin, cos) = MathF.SinCos(share * MathF.Tau);
        var (aside, up, cut) = (MathF.Abs(sin), MathF.Abs(cos), cos > 0 ? CornerCutSize : 0);
        var reach = Math.Min(
            Math.Min(HalfOutlineSize.X / aside, HalfOutlineSize.Y / up), (HalfOutlineSize.X + HalfOutlineSize.Y - cut) / (aside + up));
        var turn = reach * up >= HalfOutlineSize.Y - cut - 1 ? cos > 0 ? 0 : 180 : sin > 0 ? -90 : 90;
        return (new Vector2(sin, cos) * reach, turn);
    }
}
