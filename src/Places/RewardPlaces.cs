/*
 * Shows the pop-ups for gold, cues, characters, boxes and login gifts, filled with chosen rewards.
 * Places without a server fill a model inside the action given to LobbyPlaces.Open and then open
 * the pop-up, in that order. Places with a server begin an Arrival, whose commands bring the
 * account into the right state before the pop-up is shown. DrawTen and List put together the same
 * kind of reward message that a server sends.
 */
using Felthaven.Game.Rewards.Boxes;

namespace Felthaven.Game.Places;

/// <summary>The pop-ups that show players what they get.</summary>
static class RewardPlaces
{
    [Place("reward", "gold as a reward, then diamonds")]
    public static SceneObject Reward() => LobbyPlaces.Open(static () =>
    {
        // The model has a single amount for both pop-ups. The second value is therefore set only
        // in the callback given to the first; set up front, it would replace the 800.
        ObtainCashFullPopupModel.Instant.CashAmount = 800;
        ReferenceManager.ShowObtainGoldFXPopup(Texts.Get(Say.DailyMissionReward), static () =>
        {
            ObtainCashFullPopupModel.Instant.CashAmount = 2_500_000;
            ReferenceManager.ShowObtainCashFXPopup(Texts.Get(Say.DailyMissionReward));
        });
    });

    [Place("cue-new", "a cue that the player has just won")]
    public static SceneObject NewCue() => LobbyPlaces.Open(static () => ReferenceManager.ReceivedPostCue(1302, 3));

    [Place("character-new", "pieces of a legendary character, just won")]
    public static SceneObject NewCharacter() => LobbyPlaces.Open(static () =>
        ReferenceManager.ReceivedGachaCharacter(new CharacterData(TableUtil.Find<BS_CHAR_GLOBAL>(3401)!, 2), null));

    [Place("rewards", "ten prizes of all kinds from one draw")]
    public static SceneObject Rewards() => LobbyPlaces.Open(static () =>
    {
        DrawTen();
        ReferenceManager.ReceivedGachaData();
    });

    [Place("box-opening", "a box that opens, with pieces of cues in it")]
    public static SceneObject Box() => LobbyPlaces.Open(static () =>
    {
        ObtainItemsFullPopupModel.Instant.SetGachaResult(
            List(0, (6, 5302, 2, 0), (6, 5305, 2, 0)), useFilter: false, payedGacha: true, Texts.Get(Say.GreatDraw));
        // The method that shows the rewards is passed on and not called here, so the box can open
        // first. The result must already be in the model by then.
        GachaDirectionController.Open(ReferenceManager.ReceivedPostGachaData, isSingle: true, isFree: false);
    });

    [Place("box-opening-ten", "a free box that opens, with ten cards in it")]
    public static SceneObject TenCards() => LobbyPlaces.Open(static () =>
    {
        DrawTen();
        GachaDirectionController.Open(ReferenceManager.ReceivedGachaData, isSingle: false, isFree: true);
    });

    [Place("rewards-stage", "the rewards for a mission stage")]
    public static SceneObject StageRewards() => LobbyPlaces.Open(static () =>
    {
        // Stage rewards use their own setter and a reward parameter of 3, where the draws pass 0.
        // QueueManager then takes over as it would after a mission, so no pop-up is opened
        // directly.
        ObtainItemsFullPopupModel.Instant.SetSingleMissionRewardResult(List(3, (0, 1, 1500, 0), (0, 3, 4, 0), (7, 2002, 2, 0)));
        QueueManager.AfterSingleMission();
    });

    [Place("daily", "the month's login rewards, eleven of them collected", HasServer = true)]
    public static SceneObject Daily() => Arrival.Begin(
        new Arrival { Nickname = "Mika", HasLoginGifts = true, Commands = ["stamps all 11"], Then = ReferenceManager.ShowAttendancePopup });

    /// <summary>
    /// There is no Then here: the gifts have to come up through the login itself.
    /// </summary>
    [Place("daily-week", "the welcome gifts for a new player's first seven days", HasServer = true)]
    public static SceneObject DailyWeek() => Arrival.Begin(new Arrival { Nickname = "Mika", HasLoginGifts = true });

    /// <summary>
    /// The box is asked for in Then and not among the commands, so it comes when the player has
    /// already arrived. The server connection must exist by that time.
    /// </summary>
    [Place("chest", "a chest for won matches, which opens", HasServer = true)]
    public static SceneObject Chest() => Arrival.Begin(
        new Arrival { Nickname = "Mika", Commands = ["fill all"], Then = static () => ServerAccess.Current!.RunCommand("box all 8003") });

    /// <summary>
    /// The order of the commands counts: the level is set to 24 first, and the level-up starts from
    /// there.
    /// </summary>
    [Place("level-up", "a new level, reached in a match", HasServer = true)]
    public static SceneObject LevelUp() =>
        Arrival.Begin(
            new Arrival { Nickname = "Mika", Commands = ["level all 24", "levelup all"], Then = ReferenceManager.ShowLevelUpPopup });

    [Place("level-rewards", "the rewards for each level, some of them collected", HasServer = true)]
    public static SceneObject LevelRewards() => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Commands = ["level all 26", "levelrewards all 6"],
        Then = ReferenceManager.ShowLevelUpRewardPopup,
    });

    [Place("free-coins", "free coins to collect", HasServer = true)]
    public static SceneObject FreeCoins() => Arrival.Begin(new Arrival { Nickname = "Mika", Then = ReferenceManager.ShowFreeMoneyPopup });

    [Place("coupon", "entering a coupon code, such as HARBOUR", HasServer = true)]
    public static SceneObject Coupon() => Arrival.Begin(new Arrival { Nickname = "Mika", Then = ReferenceManager.ShowCouponRegisterPopup });

    static void DrawTen()
    {
        // This hook is static and outlives the place. The empty action means that drawing ten more
        // from the pop-up buys nothing.
        ObtainItemsFullPopupController.X10Purchase = static () => { };
        // Pieces of a character at the highest level are exchanged for gold.
        NetworkSession.Instant.NetworkEvent.Call_rs_char_create(
            new rs_char_create { charSerial = 3100, charIndex = 3100, level = CharacterData_Global.MAX_CHAR_LEVEL });
        // Ten entries, each with kind, index, amount and grade. Character 3100 was created at the
        // highest level just above, so its 4 pieces are the ones to be exchanged; without that
        // message they would count as ordinary pieces.
        rs_reward_item_list drawn = List(
            0, (7, 2000, 2, 0), (7, 2001, 2, 0), (7, 2100, 6, 0), (6, 5304, 3, 0), (6, 5403, 6, 0),
            (4, 3100, 4, 1), (4, 3203, 2, 2), (4, 3400, 1, 4), (1, 1104, 1, 1), (1, 1404, 1, 3));
        ObtainItemsFullPopupModel.Instant.SetGachaResult(drawn, useFilter: false, payedGacha: true, Texts.Get(Say.GreatDraw));
    }

    /// <summary>
    /// The message keeps its items in parallel arrays, where one position describes one item. The
    /// things (6, 5302, 2, 0) and (6, 5305, 2, 0) become types [6, 6], indices [5302, 5305],
    /// amounts [2, 2] and param1 [0, 0]. Building all four from one list keeps their lengths equal.
    /// </summary>
    static rs_reward_item_list List(int param, params (int Kind, int Index, int Amount, int Grade)[] things) => new()
    {
        rewardParam = param,
        itemType = [.. things.Select(static thing => thing.Kind)],
        itemIndex = [.. things.Select(static thing => thing.Index)],
        itemAmount = [.. things.Select(static thing => thing.Amount)],
        param1 = [.. things.Select(static thing => thing.Grade)],
    };
}
