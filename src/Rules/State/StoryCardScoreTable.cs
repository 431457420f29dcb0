namespace Rokkaku.Rules.State;

/// <summary>The player's best score in each score attack, from the last period in which the player scored.</summary>
public class StoryCardScoreTable : appSettingBase
{
    public StoryCardScoreInfo[]? score;

    public override void Setup() => score = [];

    public StoryCardScoreInfo[] GetAll() => score ?? [];

    public void Load(U_StoryCardScore[]? rows)
    {
        foreach (var row in rows ?? []) Put(row.story_card_id, row.mission_id, row.highest_score, row.start);
    }

    public StoryCardScoreInfo? FindData(int card_id, int mission_id) =>
        Array.Find(GetAll(), held => held.story_card_id == card_id && held.mission_id == mission_id);

    /// <summary>Stores a score if it is a new best one.</summary>
    public void SetData(int card_id, int mission_id, ulong score)
    {
        if (FindData(card_id, mission_id) is not { } held || held.highest_score < score)
            Put(card_id, mission_id, score, FindData(card_id, mission_id)?.start ?? 0);
    }

    private void Put(int card_id, int mission_id, ulong score, long start)
    {
        var held = FindData(card_id, mission_id);
        if (held is null)
        {
            held = new StoryCardScoreInfo { story_card_id = card_id, mission_id = mission_id };
            this.score = [.. GetAll(), held];
        }

        (held.prev_score, held.highest_score, held.start) = (held.start == start ? held.highest_score : 0, score, start);
    }
}
