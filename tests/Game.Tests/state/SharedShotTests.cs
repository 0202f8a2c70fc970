/*
 * Checks how SharedShots joins the pages of a list, remembers likes and handles rewards.
 * RequestList sets which group, mode and start are wanted, and pages heard afterwards are measured
 * against that request. A page therefore has to be requested before it is heard, or it is dropped.
 */
namespace Felthaven.Game.Tests.State;

/// <summary>Lists of shared shots come in pages, and meanwhile the player may have chosen another list.</summary>
public sealed class SharedShotTests : StateTest
{
    static SharedShots Shots => SharedShots.Instant;

    [Fact]
    public void Pages_of_shared_shots_add_up_and_repeated_late_or_foreign_pages_are_dropped()
    {
        int shown = 0;
        ReferenceManager.OpenGlobalRsShareShotListSave += _ => shown++;
        Shots.RequestList(1, 2, 0, 10);
        Hear(Page(2, 0, 10), Page(2, 0, 10));
        Shots.RequestList(1, 2, 10, 10);
        // Of these pages only the first adds rows. The second repeats it, the third would leave a
        // gap from 13 to 30, and the fourth belongs to mode 4.
        Hear(Page(2, 10, 3), Page(2, 10, 3), Page(2, 30, 3), Page(4, 0, 5));
        Assert.Equal(Enumerable.Range(0, 13).Select(row => (long)row), Shots.save_rs_share_shot_list.clipSerial);
        // The event came three times although two pages added rows, so it doesn't count pages.
        Assert.Equal((13, 13, 3), (Shots.save_rs_share_shot_list.totalCount, Shots.save_rs_share_shot_list.nickName.Count, shown));

        Shots.RequestList(1, 4, 0, 10);
        // Mode 4 has been chosen meanwhile, so the late page of mode 2 is dropped though it would
        // have fitted the old list.
        Hear(Page(2, 13, 2), Page(4, 0, 5));
        Assert.Equal(5, Shots.save_rs_share_shot_list.clipSerial.Count);

        // A like has moved a shot to the second page.
        Shots.RequestList(1, 4, 5, 10);
        rs_share_shot_list moved = Page(4, 5, 3);
        // Serial 4 is already the last row of the first page. Such an overlap means the order has
        // changed, so the list is requested again from the start.
        moved.clipSerial[0] = 4;
        Asked();
        Hear(moved);
        Assert.Equal([nameof(rq_share_shot_list)], Asked());
        // A page from 0 replaces the old rows, leaving 8 and not 13.
        Hear(Page(4, 0, 8));
        Assert.Equal(8, Shots.save_rs_share_shot_list.clipSerial.Distinct().Count());
    }

    [Fact]
    public void A_like_is_remembered_and_renews_the_list_on_the_screen()
    {
        Shots.RequestList(1, 2, 0, 10);
        GlobalGameData.Instant.videoPlayMenuMode = 1;
        Asked();
        // The like with result 1 is refused and not kept. The accepted one renews the list because
        // the menu mode is 1; in mode 2 below nothing is requested.
        Hear(new rs_share_shot_recommand { clipSerial = 7 }, new rs_share_shot_recommand { clipSerial = 8, result = 1 });
        Assert.Equal([nameof(rq_share_shot_list)], Asked());
        GlobalGameData.Instant.videoPlayMenuMode = 2;
        // The server has counted this like earlier.
        Hear(new rs_share_shot_recommand { clipSerial = 9, result = 2 });
        Assert.Empty(Asked());
        Assert.Equal(["7", "9"], PrefsX.GetStringArray("likeSaveClipSerial"));
        Assert.True(SharedShots.IsLiked(7));
        ChangeServer();
        // Likes belong to a server, so the same serial is not liked on another one.
        Assert.False(SharedShots.IsLiked(7));
    }

    [Fact]
    public void A_refused_reward_for_shared_shots_shows_how_many_points_are_missing()
    {
        using Hand player = new();
        // A text table line is a number, a tab and the text. It has to be added before SetLanguage
        // reads the table.
        AddResource("Table/English.txt", "62004015\t{0} to go");
        AppInstance.Instant.SetLanguage();
        // 10 - 6 = 4 points are missing.
        Hear(new rs_shot_clip_info { clipPoint = 6, maxClipPoint = 10 }, new rs_share_shot_point_reward { result = 2 });
        player.Until("the missing points are named", () => player.Sees("4 to go"), seconds: 1);
        Assert.False(Shots.shareShotRewardReady);
    }

    /// <summary>
    /// Serials equal row numbers, so pages overlap exactly where their ranges do. The total ends
    /// with the page: 10 + 3 = 13.
    /// </summary>
    static rs_share_shot_list Page(int mode, int start, int rows)
    {
        rs_share_shot_list page = new() { groupType = 1, modeType = mode, start = start, totalCount = start + rows };
        for (int row = start; row < start + rows; row++)
        {
            page.clipSerial.Add(row);
            foreach (List<long> column in new[] { page.userSerial, page.elapseTime }) column.Add(row);
            foreach (List<string> column in new[] { page.nickName, page.profile, page.guildName }) column.Add("");
            foreach (List<int> column in new[]
            {
                page.location, page.grade, page.lv, page.guildSerial, page.guildEmblem, page.symbolMask, page.recommandedCount,
            })
                column.Add(row);
        }

        return page;
    }
}
