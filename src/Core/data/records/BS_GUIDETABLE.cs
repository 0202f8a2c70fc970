namespace Felthaven.Core.Data.Records;

/// <summary>A page of the guide and the reward for reading it.</summary>
[Table("GuideInfo")]
public partial class BS_GUIDETABLE : BS_BASE_DATA
{
    [Row(typeof(BS_LVLTABLE))] public int Reward_Level { get; init; }
    [Picture] public string Image_Name { get; init; } = "";
    public ServerMoneyType Reward_Type { get; init; }
    public int Reward_Value { get; init; }
    public string Memo { get; init; } = "";
    [Text] public int Title_Name_Local { get; init; }
    [Text] public int Title_Des_Local { get; init; }
}
