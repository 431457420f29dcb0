using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Shop.Draws;

/// <summary>The card that gets a stamp for every ten parcels bought together. A cat walks to the field that was just earned and stamps it.</summary>
public sealed class GachaStampWindow : ModalWindow
{
    private const float WalkTime = 0.8f, FootstepTime = 0.2f, StampDelay = 0.15f, ShakeTime = 0.3f, GlowTime = 1.5f, GuaranteedFieldScale = 1.36f;

    /// <summary>The number of the cat's paw prints between two fields of the stamp card.</summary>
    private const int PawCountBetweenFields = 3;
    private const float PawPrintSpacing = 15, PawPrintOffset = 6, FieldRadius = 56, StampedAlpha = 0.4f;

    /// <summary>The places of the fields on the stamp card, clockwise.</summary>
    private static readonly Vector2[] FieldPositions = [new(-184, 154), new(-26, 168), new(162, 144), new(178, -120), new(20, -166), new(-166, -128)];

    /// <summary>The offset from the cat's stamping paw to the cat's middle, when the cat faces right.</summary>
    private static readonly Vector3 PawToCatOffset = new(-56, 65, 0);

    public Node? FieldParent, Trail, Cat;

    private readonly List<Node> stampFields = [];
    private bool isStampDue;

    /// <param name="info">The kind of parcel.</param>
    /// <param name="rows">The server's tables of the parcels, with the steps of the card.</param>
    /// <param name="wasDrawn">Whether the player has just bought ten parcels. Then the window shows how a cat stamps the field earned with
    /// them.</param>
    public void Show(GachaInfo info, GachaListResponse rows, bool wasDrawn)
    {
        isStampDue = wasDrawn;
        var stamps = (rows.m_gasha_stamp ?? []).Where(row => row.gasha_id == info.Id).Take(FieldPositions.Length).ToArray();
        var next = info.u_gasha?.step ?? 1;
        var stamped = isStampDue ? (next == 1 ? stamps.Length : next - 1) : 0;
        foreach (var (i, stamp) in stamps.Index()) AddField(stamp, FieldPositions[i], rows, stamp.step < (isStampDue ? stamped : next));
        for (var i = 1; i < stampFields.Count; i++) AddPawTrail(stampFields[i - 1], stampFields[i], i < (isStampDue ? stamped : next - 1));
        if (stamped >= 1 && stamped <= stampFields.Count) StartRoutine(CoStamp(stamped - 1));
    }

    private void AddField(M_GashaStamp stamp, Vector2 place, GachaListResponse rows, bool isStamped)
    {
        if (ResourceManager.LoadAsset<Template>("StampField")?.Instantiate(FieldParent) is not { } field) return;
        stampFields.Add(field);
        field.GetOrAddRect().AnchoredPosition = place;
        field.SetText("Number", stamp.step.ToString(CultureInfo.InvariantCulture));
        field.ShowPart("Stamp", isStamped);
        if (isStamped) field.FindDeep("Icon")?.Get<CanvasGroup>()?.Alpha = StampedAlpha;
        if (ResourceManager.RewardDatabase.GetManagementReward(stamp.reward_management_id_multi) is { } reward)
        {
            field.SetPicture("Icon", RewardIconFinder.GetIconName(reward));
            field.SetText("Words", $"×{reward.Num:N0}");
        }
        else ShowGuaranteedField(field, stamp, rows);
    }

    /// <summary>Shows a field that guarantees a character. It is larger than other fields, and its paper depends on the character's rarity.</summary>
    private static void ShowGuaranteedField(Node field, M_GashaStamp stamp, GachaListResponse rows)
    {
        var sure = Array.Find(ResourceManager.GachaDatabase.GetPrizeAll(stamp.gasha_id), prize => prize.StampId == stamp.gasha_stamp_id);
        var rank = (int)(ResourceManager.CharacterDatabase.GetUnitData(sure?.UnitId ?? 0)?.Rarity ?? UnitRarityId.GR);
        field.SetPicture("Paper", $"stamp_field_{rank}");
        field.SetPicture("Icon", $"parcel_{(rank >= 6 ? "purple" : "yellow")}_{rank}");
        (field.FindDeep("Icon")!.GetOrAddRect().Size, field.FindDeep("Icon")!.GetOrAddRect().AnchoredPosition) = (new(100, 86), new(0, -5));
        field.SetPicture("Words/Paper", "ui_chip_gold");
        field.SetText("Words", Array.Find(rows.m_gasha_stamp_fixed_category ?? [], row => row.gasha_stamp_id == stamp.gasha_stamp_id)?.category_name);
        field.FindDeep("Body")!.LocalScale = new Vector3(GuaranteedFieldScale);
        foreach (var part in new[] { "Words", "Circle" }) field.FindDeep(part)!.LocalPosition *= GuaranteedFieldScale;
    }

    /// <summary>Lays paw prints from one field to the next, in red if the cat goes or has gone that way.</summary>
    private void AddPawTrail(Node from, Node to, bool isWalked)
    {
        var way = to.LocalPosition - from.LocalPosition;
        var (ahead, aside) = (Vector3.Normalize(way), Vector3.Normalize(new Vector3(-way.Y, way.X, 0)));
        var middle = (way.Length() + FieldRadius * (from.FindDeep("Body")!.LocalScale.X - to.FindDeep("Body")!.LocalScale.X)) / 2;
        for (var i = 0; i < PawCountBetweenFields; i++)
        {
            var paw = new Node("Paw", Trail);
            paw.GetOrAddRect().Size = new(24, 24);
            paw.GetOrAdd<Image>().Sprite = ResourceManager.LoadAsset<Sprite>(isWalked ? "paw_print" : "paw_print_dry");
            paw.LocalPosition = from.LocalPosition + ahead * (middle + PawPrintSpacing * (i - 1))
                + aside * (i % 2 == 0 ? PawPrintOffset : -PawPrintOffset);
            paw.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X) - MathF.PI / 2);
        }
    }

    private IEnumerator<Wait?> CoStamp(int index)
    {
        var (rest, field) = (Cat!.LocalPosition, stampFields[index].LocalPosition);
        if (index > 0) Cat.LocalPosition = stampFields[index - 1].LocalPosition + PawToCatOffset;
        while (!IsReady) yield return null;
        yield return StartRoutine(CoWalk(field + (field.X < Cat.LocalPosition.X ? PawToCatOffset with { X = -PawToCatOffset.X } : PawToCatOffset)));
        yield return Wait.Seconds(StampDelay);
        stampFields[index].SetPicture("Stamp", "stamp_paw_wet");
        stampFields[index].ShowPart("Stamp");
        stampFields[index].FindDeep("Icon")?.Get<CanvasGroup>()?.Alpha = StampedAlpha;
        PlaySound(SoundId.SE_0110_LogInStamp);
        StartRoutine(CoGlow(stampFields[index]));
        yield return StartRoutine(CoWalk(rest));
        Cat.LocalScale = Vector3.One;
    }

    private IEnumerator<Wait?> CoWalk(Vector3 to)
    {
        var from = Cat!.LocalPosition;
        Cat.LocalScale = new(to.X < from.X ? -1 : 1, 1, 1);
        for (float time = 0; time < WalkTime; time += World.RawDeltaTime)
        {
            Cat.LocalPosition = Vector3.Lerp(from, to, time / WalkTime) + new Vector3(0, 8 * MathF.Abs(MathF.Sin(time / FootstepTime * MathF.PI)), 0);
            yield return null;
        }
        Cat.LocalPosition = to;
    }

    /// <summary>Lets a field glow and tremble after it has been stamped.</summary>
    private IEnumerator<Wait?> CoGlow(Node field)
    {
        var place = field.LocalPosition;
        field.ShowPart("Glow");
        for (float time = 0; time < GlowTime; time += World.RawDeltaTime)
        {
            field.FindDeep("Glow")!.Get<CanvasGroup>()!.Alpha = 1 - time / GlowTime;
            field.LocalPosition = place + new Vector3(time < ShakeTime ? 2 * MathF.Sin(time * 60) : 0, 0, 0);
            yield return null;
        }
        field.ShowPart("Glow", false);
    }
}
