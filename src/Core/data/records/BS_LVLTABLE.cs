/*
 * Gives the experience that a level needs and the reward for reaching it; rooms, guide pages and
 * shop goods refer to these rows.
 */
namespace Felthaven.Core.Data.Records;

/// <summary>A player level.</summary>
[Table("Level")]
public partial class BS_LVLTABLE : BS_BASE_DATA
{
    public int lvl_LvL { get; init; }
    public int lvl_NeedEXP { get; init; }
    public ELVL_LVLUP_REWARD_TYPE lvl_LvLUpRewardType { get; init; }
    public int lvl_LvLUpRewardValue { get; init; }
    [Text] public string lvl_Title { get; init; } = "";
}
