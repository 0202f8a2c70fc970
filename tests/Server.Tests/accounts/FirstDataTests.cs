/*
 * Follows a new player's requests from the handshake to the lobby and checks that each gets its
 * answer. Some of the requests also store a name, a location and an event, which the end of the
 * test reads back after a restart.
 */
namespace Felthaven.Server.Tests.Accounts;

public class FirstDataTests : ServerTest
{
    /// <summary>A missing answer would leave the title or the lobby waiting for ever.</summary>
    [Fact]
    public void A_game_gets_from_the_login_to_the_lobby()
    {
        TestGame game = Connect();
        game.Register("Anna's computer");
        game.SignIn();
        // Has to be read before the next request, which empties Heard.
        string[] first = [.. game.Heard.Select(message => message.GetType().Name)];
        Assert.Equal(["rs_login", "rs_server_features", "rs_guild_info", "rs_equip_info"], first[..4]);
        Assert.Equal("rs_check_attendance", first[^1]);
        // These must come too, but their order between the first four and the last is free.
        Assert.Subset(first.ToHashSet(), new HashSet<string>
        {
            "rs_login_event_data", "rs_redirect_event", "rs_cross_promotion", "rs_time_event", "rs_update_timer", "rs_post_count",
        });

        Request[] asked =
        [
            new rq_load_mission_stages { groupid = 1 }, new rq_message_pack_load(), new rq_cue_load(), new rq_char_load(),
            new rq_box_load(), new rq_load_event_mission_stage_summary(), new rq_load_event_mission_stages { groupid = 1 },
            new rq_consumable_load(), new rq_pvp_rejoinable_match(), new rq_confirm_daily_rank_reward(), new rq_rb_confirm_weekresult(),
            new rq_champ_confirm_weekresult(), new rq_gd_confirm_stage_result(), new rq_set_location { location = 5 },
            new rq_create_nickname { nickName = " Anna " }, new rq_post_count(), new rq_my_league_status(), new rq_stage_list(),
            new rq_mission_status { missionGroup = 2 }, new rq_user_info { userSerial = game.Serial }, new rq_option(),
            new rq_set_event { eventId = 5 },
        ];
        // Each request must bring exactly one message, with the same name but for the prefix:
        // rq_cue_load brings rs_cue_load.
        Assert.All(asked, request =>
            Assert.Equal(request.GetType().Name.Replace("rq_", "rs_"), Assert.Single(game.Ask(request)).GetType().Name));
        // Asked apart from the others because it brings two messages.
        Assert.Equal(
            ["rs_stage_event_data", "rs_stage_event_group_data"],
            game.Ask(new rq_stage_event_list()).Select(message => message.GetType().Name));
        game.Ask<rs_item_sale_data_list_end>(new rq_item_sale_data());

        Restart();
        TestGame later = Connect();
        rs_login again = later.SignInWith(game.Ids);
        // The name was sent as " Anna " and is kept without its spaces. Event 5 sets bit 5 of the
        // mask, and 1 << 5 is 32.
        Assert.Equal(("Anna", 5, 32), (again.nickName, again.location, again.eventMask));
    }
}
