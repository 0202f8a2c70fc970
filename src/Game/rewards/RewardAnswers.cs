/*
 * Sorts incoming reward lists by rewardType and hands each to the model or event for that source.
 * Shop goods and missions need a table row first, found through rewardParam, to settle the title
 * or the event. A list with an unlisted type, or whose shop or mission row is missing, is dropped
 * without a message.
 */
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Rewards;

/// <summary>Passes each list of rewards on to the menu that shows its kind.</summary>
sealed partial class RewardAnswers : Answers
{
    const int Purchase = 1, Match = 2, MissionStage = 3, Mission = 4,
        Quest = 5, ClubGacha = 7, ShopReward = 9, TenSpins = 10, SharedShot = 11;

    static ObtainItemsFullPopupModel Items => ObtainItemsFullPopupModel.Instant;

    [Hears]
    void Reward(rs_reward_item_list message)
    {
        switch (message.rewardType)
        {
            case Purchase or ShopReward:
                ShopGoods(message);
                break;
            case Match:
                Matching1v1Model.Instant.SetRewardResult(message);
                break;
            case MissionStage:
                // The model is filled before the event goes out, so that listeners find the new
                // rewards in it and not the previous ones.
                Items.SetSingleMissionRewardResult(message);
                ReferenceManager.ReceivedSingleMissionRewardItemData(message);
                break;
            case Mission:
                MissionReward(message);
                break;
            case Quest:
                Items.SetQuestRewardResult(message);
                ReferenceManager.ReceivedQuestMissionRewardItemData(message);
                break;
            case ClubGacha:
                // Only stores the prizes; no event is raised here to show them.
                Items.SetClubGachaResult(message);
                break;
            case TenSpins:
                SlotMachineModel.Instant.Received10BonusReward(message);
                break;
            case SharedShot:
                ObtainCashFullPopupModel.Instant.ReceiveRewardItem(message);
                break;
        }
    }

    [Hears(nameof(ReferenceManager.CueDeconstructData))]
    void TakenApart(rs_cue_deconstruct message) => Items.ProcessDisassembleData(message);

    static void ShopGoods(rs_reward_item_list message)
    {
        if (TableUtil.Find<BS_SHOPTABLE>(message.rewardParam) is not { } row) return;
        bool characters = row.shop_Group == ESHOP_SHOP_GROUP.CHARACTER;
        // With the filter only every second row counts as a prize: of four rows, those at 1 and 3
        // are kept and DataCount becomes 2. Character draws keep all rows, and so do cues that
        // come as a ShopReward.
        bool useFilter = !characters && (message.rewardType == Purchase || row.shop_Type != ESHOP_SHOP_TYPE.CUE);
        string? title = characters ? CharacterTitle(row.shop_TabOrder) : GoodsTitle(row.shop_TabOrder);
        // A cost other than 0 marks the draw as paid, which lets the pop-up offer a single draw
        // again.
        Items.SetGachaResult(message, useFilter, row.shop_PaymentCost != 0, Texts.Get(title));
    }

    /// <summary>
    /// All tabs below 3 share the plain title, 0 included, whereas GoodsTitle starts at 1 and has
    /// no title for 0.
    /// </summary>
    static string? CharacterTitle(int tab) => tab switch
    {
        < 3 => Say.CharacterDraw,
        3 => Say.GreatCharacterDraw,
        4 => Say.TopCharacterDraw,
        5 => Say.SpecialCharacterDraw,
        _ => null,
    };

    static string? GoodsTitle(int tab) => tab switch
    {
        1 => Say.Draw,
        2 => Say.GreatDraw,
        3 => Say.TopDraw,
        _ => null,
    };

    static void MissionReward(rs_reward_item_list message)
    {
        const int PlayerLevels = 13;
        if (TableUtil.Find<BS_MISSION>(message.rewardParam) is not { } mission) return;
        // The mission's type decides which event carries the message; Items isn't filled on this
        // path, unlike for quests.
        if (mission.mission_Type == PlayerLevels) ReferenceManager.ShowLevelUpMissionReward(message);
        else ReferenceManager.ShowDailyMissionReward(message);
    }
}
