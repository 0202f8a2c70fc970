namespace Felthaven.Game.Rooms.Matching;

/// <summary>Small tables on which lies what the match has brought; five at most.</summary>
sealed class RewardStrip : Component
{
    const int Most = 5;
    const float Distance = 120f;

    readonly RewardTable[] tables = [.. Enumerable.Range(0, Most).Select(static i => new RewardTable { At = new Vector2(i * Distance, 0f) })];

    public RewardStrip() => Children = [.. tables];

    /// <param name="groups">Money, pieces of characters, cues.</param>
    public void Show(IReadOnlyList<List<RewardData>> groups)
    {
        (string Picture, string Count)[] things =
        [
            .. groups[0].Select(static money => (UIDefine.ServerMoneyTypeToMaterialName((ServerMoneyType)money.index), $"x{money.amount}")),
            .. groups[1].Select(static piece => (CharacterPicture(piece.index), $"x{piece.amount}")),
            .. groups[2].Select(static _ => ("cue", "")),
        ];
        for (int i = 0; i < Most; i++) tables[i].Show(i < things.Length ? things[i] : null);
    }

    static string CharacterPicture(int index) => TableUtil.Find<BS_CHAR_GLOBAL>(index)?.Portrait_name ?? "";
}
