/*
 * Checks the three places of a team, the daily limit on a character's skill, and the repair of an
 * account that has no characters. Requests go through a test client, and Server.Do looks at or
 * changes the player's state on the server where no message would do.
 */
using Felthaven.Core.Data.Records;
using Felthaven.Server.Characters;

namespace Felthaven.Server.Tests.Characters;

/// <summary>Which of a player's characters are in the team.</summary>
public sealed class TeamTests : ServerTest
{
    const int Clerk = 3101, Captain = 3102;

    [Fact]
    public void Each_owned_character_takes_one_place()
    {
        const int Done = 0, NotOwned = 1, PlaysAlready = 2, NoSuchPlace = 3;
        TestGame anna = SignIn("Anna's computer");
        // The character that a new player begins with leaves the team first.
        Assert.Equal(Done, Seat(0, 0));
        // Three pieces are too few for level 1, so the character has a card with pieces but still
        // counts as not owned.
        Server.RunCommand($"character {anna.Serial} {Captain} 0 3");
        Assert.Equal(NotOwned, Seat(0, Captain));
        // The lower 32 bits equal the clerk's number, so a server that cut the serial down to an
        // int would wrongly seat her.
        Assert.Equal(NotOwned, Seat(0, Clerk + (1L << 32)));
        Assert.Equal(NoSuchPlace, Seat(3, Clerk));
        Assert.Equal(Done, Seat(1, Clerk));
        Assert.Equal(PlaysAlready, Seat(2, Clerk));
        // The refused request for place 2 must not have moved her from place 1.
        Assert.Equal([0, Clerk, 0], Team());
        Assert.Equal(Done, Seat(1, 0));
        Assert.Equal([0, 0, 0], Team());

        int Seat(int place, long character) =>
            anna.Ask<rs_char_equip>(new rq_char_equip { equipSlot = place, charSerial = character }).result;

        long[] Team()
        {
            long[] team = [];
            Server.Do(context => team = context.PlayerOf(anna.Serial).Characters.Equipped);
            return team;
        }
    }

    [Fact]
    public void Each_day_a_character_can_use_its_skill_a_few_times()
    {
        TestGame anna = SignIn("Anna's computer");
        anna.Ask(new rq_mission_status());
        for (int day = 0; day < 2; day++)
        {
            Server.Do(context =>
            {
                BS_CHAR_GLOBAL clerk = context.Row<BS_CHAR_GLOBAL>(Clerk);
                // Runs once more than the limit: with a limit of 3 the calls give true, true,
                // true, false. The second day shows that the count begins anew.
                for (int left = clerk.Skill_Use_Count; left >= 0; left--)
                    Assert.Equal(left > 0, context.PlayerOf(anna.Serial).Characters.UseSkill(clerk));
            });
            // Drops what was heard before, so that Single looks for the one message that the new
            // day brings.
            anna.Heard.Clear();
            SkipHours(24);
            anna.Listen();
            Assert.Equal([0], anna.Heard.OfType<rs_char_skill_use_count>().Single().useCount);
        }
    }

    [Fact]
    public void An_old_account_without_characters_gets_one_for_its_team()
    {
        TestGame anna = SignIn("Anna's computer");
        // Empties both the cards and the team, and the new login with the same Ids has to restore
        // them.
        Server.Do(context =>
            (context.PlayerOf(anna.Serial).Characters.All, context.PlayerOf(anna.Serial).Characters.Equipped) = ([], [0, 0, 0]));
        TestGame again = Connect();
        again.SignInWith(anna.Ids);
        Assert.Equal([Clerk, 0, 0], again.Heard.OfType<rs_equip_info>().Single().charSerial);
        Assert.Equal(1, again.Ask<rs_char_load>(new rq_char_load()).charLevel.Max());
    }
}
