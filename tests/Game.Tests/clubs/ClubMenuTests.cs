/*
 * Opens single pages of the club's menu under a bare interface root and checks which requests they
 * send and when. Open shows a page, Hear delivers the server's answers, and the hand presses and
 * types. Requests accumulate until Asked clears them, so a test calls it before a step whose
 * requests it wants to see alone.
 */
using Felthaven.Game.Clubs.Finding;
using Felthaven.Game.Clubs.Shaping;
using Felthaven.Game.Tests.State;

namespace Felthaven.Game.Tests.Clubs;

/// <summary>What the pages of the club's menu ask the server for.</summary>
public sealed class ClubMenuTests : StateTest
{
    readonly Hand hand = new();

    [Fact]
    public void Lists_are_asked_for_once_and_a_refresh_goes_on_after_the_last_club()
    {
        Open(new NoClubMenuController());
        Assert.Equal([(2, 0, 50), (1, 0, 50)], Lists());
        Hear(Clubs(type: 1), Clubs(type: 2, lastRank: 120));
        // The list of type 2 brought the only club, serial 2, and its details are asked for
        // without a press.
        Assert.Equal(2, Request<rq_guild_info>().guildSerial);
        Asked();

        hand.Press(Say.Invited);
        // The invitations came back empty and are asked for again when their tab opens. The other
        // list had a club, so going back to it sends nothing.
        Assert.Equal([(1, 0, 50)], Lists());
        Hear(Clubs(type: 1));
        Asked();
        hand.Press(Say.ForYou);
        Assert.Empty(Lists());
        hand.Press("icon_refresh");
        // The start is the last club's total rank, 120, and the count sent with it is 120 + 49.
        Assert.Equal([(2, 120, 169)], Lists());

        // An empty field searches for nothing.
        Asked();
        hand.Press("icon_search");
        Assert.Empty(Requests<rq_guild_search_name>());
    }

    [Fact]
    public void Only_changes_by_the_player_count_as_edits_of_the_club()
    {
        Hear(new rs_guild_info
        {
            guildSerial = 10,
            guildName = "Night Cues",
            guildDesc = "Hello",
            guildNotice = "Tonight",
            guildEmblem = 1004,
            leaderSerial = Me,
            isAutoJoin = 1,
        });
        ManagementMenuController menu = new();
        Open(menu);
        // Filling the fields from the server's answer mustn't count as an edit.
        Assert.False(menu.IsEdited);
        hand.Press("Save");
        rq_guild_change_info saved = Assert.Single(Requests<rq_guild_change_info>());
        Assert.Equal(("Night Cues", "Hello", "Tonight", 1), (saved.name, saved.desc, saved.notice, saved.isAutoJoin));
        // Saving sends the texts even when they are unchanged, but the emblem only after it has
        // changed.
        Assert.Empty(Requests<rq_guild_change_emblem>());

        hand.Press("Notice");
        hand.Type("x");
        Assert.True(menu.IsEdited);
        // The server's answer is what ends the edited state; Save hasn't been pressed since the
        // typing.
        Hear(new rs_guild_change_info());
        Assert.False(menu.IsEdited);
        ReferenceManager.UpdateClubEmblem(1007);
        Assert.True(menu.IsEdited);
        Asked();
        hand.Press("Save");
        Assert.Equal((1, 1007), (Requests<rq_guild_change_info>().Length, Assert.Single(Requests<rq_guild_change_emblem>()).emblem));
    }

    static void Open(Controller page)
    {
        InterfaceRoot root = InterfaceRoot.WithCamera("UI");
        root.Children = [new SceneObject("Menu") { Components = [new Panel()], Children = [page] }];
        Stage.Add(root);
        page.Subscribe();
        page.ShowView();
        Run(0.1);
    }

    (int, int, int)[] Lists() => [.. Requests<rq_guildlist>().Select(static list => ((int)list.type, list.start, list.count))];

    static rs_guildlist Clubs(byte type, int lastRank = 0)
    {
        // Without a last rank the answer is empty. Otherwise it holds one club, and its serial 2
        // also fills the columns whose values don't matter here.
        List<int> one = lastRank == 0 ? [] : [2];
        return new()
        {
            type = type,
            guildSerial = one,
            name = [.. one.Select(static _ => "Two")],
            level = one,
            membercount = one,
            maxMembercount = one,
            emblem = one,
            location = one,
            totalScore = one,
            totalRank = [.. one.Select(_ => lastRank)],
            isAutoJoin = [.. one.Select(static _ => (byte)1)],
        };
    }
}
