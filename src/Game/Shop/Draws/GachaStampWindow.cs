using System.Globalization;
using System.Numerics;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Shop.Draws;

/// <summary>The stamp card. A cat walks to the field that was just earned and stamps it with its paw.</summary>
public sealed class GachaStampWindow : ModalWindow
{
    private const float StepTime = 0.9f, PawTime = 0.15f;

    /// <summary>Round the card, back to the start.</summary>
    private static readonly Vector2[] Places = [new(-184, 176), new(-26, 190), new(162, 170), new(178, -96), new(20, -142), new(-166, -102)];

    public Node? Fields, Cat;

    private readonly List<Node> fields = [];
    private bool isGet;

    /// <summary>What the step just stamped brings besides; 0 for nothing.</summary>
    public int Reward { get; private set; }

    /// <param name="wasDrawn">Ten parcels have just been opened: the step before the player's is stamped now.</param>
    public void Show(GachaInfo info, GashaRows rows, bool wasDrawn)
    {
        isGet = wasDrawn;
        var stamps = (rows.m_gasha_stamp ?? []).Where(row => row.gasha_id == info.Id).Take(Places.Length).ToArray();
        var next = info.u_gasha?.step ?? 1;
        var stamped = isGet ? (next == 1 ? stamps.Length : next - 1) : 0;
        foreach (var (i, stamp) in stamps.Index()) Add(stamp, Places[i], rows, stamp.step < (isGet ? stamped : next));
        if (stamped < 1 || stamped > fields.Count) return;
        Reward = stamps[stamped - 1].reward_management_id_multi;
        StartRoutine(CoStamp(stamped - 1));
    }

    private void Add(M_GashaStamp stamp, Vector2 place, GashaRows rows, bool isStamped)
    {
        if (ResourceManager.LoadAsset<Template>("StampField")?.Instantiate(Fields) is not { } field) return;
        fields.Add(field);
        field.UseRect().AnchoredPosition = place;
        field.SetText("Number", stamp.step.ToString(CultureInfo.InvariantCulture));
        field.Show("Stamp", isStamped);
        if (ResourceManager.RewardDatabase.GetManagementReward(stamp.reward_management_id_multi) is { } reward)
        {
            field.SetPicture("Icon", RewardIcons.Of(reward));
            field.SetText("Words", $"×{reward.Num:N0}");
            return;
        }
        // Somebody is sure to come: the field is of their paper.
        var sure = Array.Find(ResourceManager.GachaDatabase.GetPrizeAll(stamp.gasha_id), prize => prize.StampId == stamp.gasha_stamp_id);
        var rank = (int)(ResourceManager.CharacterDatabase.GetUnitData(sure?.UnitId ?? 0)?.Rarity ?? UnitRarityId.GR);
        field.SetPicture("Paper", $"stamp_field_{rank}");
        field.SetPicture("Icon", $"parcel_{(rank >= 6 ? "purple" : "yellow")}_{rank}");
        field.SetText("Words", Array.Find(rows.m_gasha_stamp_fixed_category ?? [], row => row.gasha_stamp_id == stamp.gasha_stamp_id)?.category_name);
        field.LocalScale = new Vector3(1.25f);
    }

    private IEnumerator<Wait?> CoStamp(int index)
    {
        var (from, to) = (Cat!.LocalPosition, fields[index].LocalPosition + new Vector3(0, -40, 0));
        while (!IsReady) yield return null;
        for (float time = 0; time < StepTime; time += World.RawDeltaTime)
        {
            Cat.LocalPosition = Vector3.Lerp(from, to, time / StepTime) + new Vector3(0, 14 * MathF.Abs(MathF.Sin(time * 14)), 0);
            yield return null;
        }
        yield return Wait.Seconds(PawTime);
        fields[index].SetPicture("Stamp", "stamp_paw_wet");
        fields[index].Show("Stamp");
        PlaySound(SoundId.SE_0110_LogInStamp);
        for (float time = 0; time < 0.5f; time += World.RawDeltaTime)
        {
            Cat.LocalPosition = Vector3.Lerp(to, from, time / 0.5f);
            yield return null;
        }
    }
}
