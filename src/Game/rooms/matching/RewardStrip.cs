namespace Felthaven.Game.Rooms.Matching;

/// <summary>
/// A match's rewards, on up to five small tables. They can be doubled for a video; if there are no videos, that happens by itself.
/// </summary>
sealed partial class RewardStrip : Component
{
    const int Most = 5, OfMatch = 2;

    /// <summary>The last level at which players are told what coins and pieces are for.</summary>
    const int LastTaught = 5;

    const float Distance = 112f;

    /// <summary>Width of the strip up to the buttons at its right.</summary>
    const float Wide = 712f;

    /// <summary>Height of the text, between the table and the edge of the screen.</summary>
    const int High = 104;

    readonly RewardTable[] tables =
        [.. Enumerable.Range(0, Most).Select(static i => new RewardTable { At = new Vector2(i * Distance, 0f) })];
    readonly DoubleButton twice = new();

    /// <summary>What coins and pieces are for: new players know neither the slot machines nor the winners' shop.</summary>
    readonly Label uses = new("", TextStyles.Label with { Colour = Palette.QuietOnInk })
    {
        Name = "Uses",
        Pivot = Pivot.Left,
        Sizing = TextSizing.Shrink,
    };

    readonly ServerCall<rs_reward_item_list> doubling;

    /// <summary>Whether the doubled rewards were asked for, and will arrive next.</summary>
    bool isAsked;

    /// <summary>False for the rewards of a race.</summary>
    public bool CanDouble { get; init; } = true;

    public RewardStrip()
    {
        // This request can safely be sent again: the server doubles a reward only once.
        doubling = new(this) { Fits = static answer => answer.rewardType == OfMatch };
        twice.Clicked = AskForMore;
        Children = [.. tables, twice, uses];
    }

    public void Clear() => Show([[], [], [], []]);

    /// <param name="groups">Money, pieces of characters, cues, pieces of cues.</param>
    /// <param name="times">2 for doubled rewards.</param>
    public void Show(IReadOnlyList<List<RewardData>> groups, int times = 1)
    {
        (string Picture, string Count, string Name)[] things =
        [
            .. groups[0].Select(money => (PictureOf((ServerMoneyType)money.index), AmountText.Times(times * money.amount),
                WhatFor((ServerMoneyType)money.index))),
            .. groups[1].Select(piece => (
                PictureOf(Character(piece)),
                AmountText.Times(times * piece.amount),
                $"{Texts.Get(Character(piece)?.Char_Name)} {Say.PieceX(times * piece.amount)}")),
            .. groups[2].Select(cue =>
                ("cue", times > 1 ? AmountText.Times(times) : "", CueModel.CreateShopCueData(cue.index, cue.amount).Name)),
            .. groups[3].Select(pieces => (
                "cue_piece",
                AmountText.Times(times * pieces.amount),
                Texts.Get($"{TableUtil.Find<BS_CUE_PIECE>(pieces.index)?.piece_Name}"))),
        ];
        for (int i = 0; i < Most; i++) tables[i].Show(i < things.Length ? things[i] : null);
        isAsked = false;
        twice.On = CanDouble && times == 1 && things.Length > 0 && ViewAdsManager.ShowsVideos;
        twice.At = new Vector2(Math.Min(things.Length, Most) * Distance, 0f);
        uses.At = new Vector2(twice.At.X + (twice.On ? Distance : 0f) - 44f, 0f);
        uses.Size = ((int)(Wide - uses.At.X), High);
        IEnumerable<BS_CUE_PIECE> pieces = groups[3]
            .Select(static piece => TableUtil.Find<BS_CUE_PIECE>(piece.index)).OfType<BS_CUE_PIECE>();
        Explain(NetData.Instant.AccountProfile.account.lv > LastTaught ? [] :
        [
            .. UsesOf([.. groups[0].Select(static money => (ServerMoneyType)money.index)]),
            .. pieces.Select(static piece => Say.PiecesMakeTheCue(piece.piece_Count)).Distinct(),
        ]);
    }

    /// <summary>Shows the first of these sentences, and as many others as fit beside the tables.</summary>
    void Explain(string[] sentences)
    {
        const int MostLines = 3;
        int count = sentences.Length;
        do uses.Text = string.Join('\n', sentences.Take(count).Select(KeepEndTogether));
        while (uses.Writing.LineCount > MostLines && --count > 0);
    }

    /// <summary>Asks for the doubled rewards. A player who closes the video too early can press the button again.</summary>
    public void AskForMore()
    {
        isAsked = true;
        ViewAdsManager.Instant.ShowRewardedAd(RewardZone.MatchReward, doubling);
    }

    protected override void OnEnabled() => Listen();

    /// <summary>Rewards that arrive while the strip is hidden belong to the next match.</summary>
    protected override void OnDisabled() => StopListening();

    [Hears]
    void Double(rs_reward_item_list message)
    {
        if (!isAsked || !Matching1v1Model.Instant.RewardReady) return;
        Matching1v1Model.Instant.RewardReady = false;
        Show(Matching1v1Model.Instant.RewardItems, times: 2);
    }

    /// <summary>Gives battle coins a picture of their own. By default they look like gold, and here both can lie side by side.</summary>
    static string PictureOf(ServerMoneyType money) =>
        money == ServerMoneyType.BattleCoin ? "VSCoin" : UIDefine.ServerMoneyTypeToMaterialName(money);

    /// <summary>All coins for the slot machines share one sentence: a win brings several kinds.</summary>
    static IEnumerable<string> UsesOf(ServerMoneyType[] money)
    {
        ServerMoneyType[] forSlots = [.. money.Where(IsForSlots)];
        if (forSlots.Length > 0) yield return forSlots.Length > 1 ? Texts.Get(Say.CoinsForTheSlotMachines) : WhatFor(forSlots[0]);
        if (money.Contains(ServerMoneyType.BattleCoin)) yield return WhatFor(ServerMoneyType.BattleCoin);
    }

    /// <summary>Keeps the last two words on one line: a single word below the others looks like a sentence of its own.</summary>
    static string KeepEndTogether(string text)
    {
        int last = text.LastIndexOf(' ');
        return last < 0 ? text : $"{text[..last]}{TextLayout.NoBreak}{text[(last + 1)..]}";
    }

    static string WhatFor(ServerMoneyType money)
    {
        string name = UIDefine.ServerMoneyTypeToLocalizeName(money);
        return money == ServerMoneyType.BattleCoin ? Say.ForTheWinnersShop(name) : IsForSlots(money) ? Say.ForTheSlotMachines(name) : name;
    }

    static bool IsForSlots(ServerMoneyType money) =>
        money is ServerMoneyType.Bronze or ServerMoneyType.Silver or ServerMoneyType.RoseGold or ServerMoneyType.Platinum;

    static string PictureOf(BS_CHAR_GLOBAL? character) => character?.Portrait_name ?? "";

    static BS_CHAR_GLOBAL? Character(RewardData pieces) => TableUtil.Find<BS_CHAR_GLOBAL>(pieces.index);
}
