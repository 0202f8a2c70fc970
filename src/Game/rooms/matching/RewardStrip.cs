namespace Felthaven.Game.Rooms.Matching;

/// <summary>Small tables on which lies what the match has brought; five at most. It can be doubled: for a video, or at once where there are none.</summary>
sealed partial class RewardStrip : Component
{
    const int Most = 5, OfMatch = 2;
    const float Distance = 120f;

    /// <summary>Up to the buttons beside it.</summary>
    const float Wide = 712f;

    readonly RewardTable[] tables = [.. Enumerable.Range(0, Most).Select(static i => new RewardTable { At = new Vector2(i * Distance, 0f) })];
    readonly DoubleButton twice = new();

    /// <summary>A new player has seen neither the machines nor the winners' shop.</summary>
    readonly Label uses = new("", Letters.Label with { Colour = Palette.QuietOnInk }) { Name = "Uses", Pivot = Pivot.Left };

    readonly Question<rs_reward_item_list> doubling;

    /// <summary>What comes next is the same once more.</summary>
    bool isAsked;

    public RewardStrip()
    {
        // The server doubles a reward once, however often it is asked.
        doubling = new(this) { Fits = static answer => answer.rewardType == OfMatch };
        twice.Clicked = AskForMore;
        Children = [.. tables, twice, uses];
    }

    public void Clear() => Show([[], [], [], []]);

    /// <param name="groups">Money, pieces of characters, cues, pieces of cues.</param>
    /// <param name="times">2 once they are doubled.</param>
    public void Show(IReadOnlyList<List<RewardData>> groups, int times = 1)
    {
        (string Picture, string Count, string Name)[] things =
        [
            .. groups[0].Select(money => (PictureOf((ServerMoneyType)money.index), AmountText.Times(times * money.amount),
                WhatFor((ServerMoneyType)money.index))),
            .. groups[1].Select(piece => (PictureOf(Character(piece)), AmountText.Times(times * piece.amount), $"{Texts.Get(Character(piece)?.Char_Name)} {Say.PieceX(times * piece.amount)}")),
            .. groups[2].Select(cue => ("cue", times > 1 ? AmountText.Times(times) : "", CueModel.CreateShopCueData(cue.index, cue.amount).Name)),
            .. groups[3].Select(pieces => ("cue_piece", AmountText.Times(times * pieces.amount), Texts.Get($"{TableUtil.Find<BS_CUE_PIECE>(pieces.index)?.piece_Name}"))),
        ];
        for (int i = 0; i < Most; i++) tables[i].Show(i < things.Length ? things[i] : null);
        isAsked = false;
        twice.On = times == 1 && things.Length > 0 && ViewAdsManager.ShowsVideos;
        twice.At = new Vector2(Math.Min(things.Length, Most) * Distance, 0f);
        uses.At = new Vector2(twice.At.X + (twice.On ? Distance : 0f) - 40f, 0f);
        uses.LineWidth = Wide - uses.At.X;
        uses.Text = string.Join('\n', groups[0].Select(static money => WhatFor((ServerMoneyType)money.index)));
    }

    /// <summary>Whoever closes the video may try again.</summary>
    public void AskForMore()
    {
        isAsked = true;
        ViewAdsManager.Instant.ShowRewardedAd(RewardZone.MatchReward, doubling);
    }

    protected override void OnEnabled() => Listen();

    /// <summary>What comes while nobody sees the strip belongs to the next match.</summary>
    protected override void OnDisabled() => StopListening();

    [Hears]
    void Double(rs_reward_item_list message)
    {
        if (!isAsked || !Matching1v1Model.Instant.RewardReady) return;
        Matching1v1Model.Instant.RewardReady = false;
        Show(Matching1v1Model.Instant.RewardItems, times: 2);
    }

    /// <summary>Elsewhere a coin for matches may look like gold; here both can lie side by side.</summary>
    static string PictureOf(ServerMoneyType money) => money == ServerMoneyType.BattleCoin ? "VSCoin" : UIDefine.ServerMoneyTypeToMaterialName(money);

    static string WhatFor(ServerMoneyType money)
    {
        string name = UIDefine.ServerMoneyTypeToLocalizeName(money);
        return money switch
        {
            ServerMoneyType.BattleCoin => Say.ForTheWinnersShop(name),
            ServerMoneyType.Bronze or ServerMoneyType.Silver or ServerMoneyType.RoseGold or ServerMoneyType.Platinum => Say.ForTheSlotMachines(name),
            _ => name,
        };
    }

    static string PictureOf(BS_CHAR_GLOBAL? character) => character?.Portrait_name ?? "";

    static BS_CHAR_GLOBAL? Character(RewardData pieces) => TableUtil.Find<BS_CHAR_GLOBAL>(pieces.index);
}
