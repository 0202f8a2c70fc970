/*
 * Passes the server's battle messages on to ClubRoomBattleModel, whose state the battle's menus
 * read. No data is kept here and no menu is opened directly.
 */
namespace Felthaven.Game.Clubs;

/// <summary>Receives the server's messages about the clubs' battle for the rooms.</summary>
sealed partial class RoomBattleAnswers : Answers
{
    static ClubRoomBattleModel Model => ClubRoomBattleModel.Instant;

    [Hears]
    void Rooms(rs_stage_list message)
    {
        // The list of rooms has two receivers, ReferenceManager before the model; the other
        // messages go to the model alone.
        ReferenceManager.ReceivedStageListData(message);
        Model.ReceivedStageList(message);
    }

    [Hears] void Battle(rs_guild_stage_list message) => Model.ReceivedGuildStageList(message);

    [Hears] void Holder(rs_stage_guild_info message) => Model.ReceivedRoomClubInfo(message);

    [Hears] void Ranking(rs_stage_guildlist message) => Model.ReceivedRoomClubRanking(message);

    [Hears] void Reward(rs_gd_confirm_stage_result message) => Model.ReceivedRoomBattleReward(message);
}
