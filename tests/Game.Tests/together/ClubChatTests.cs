/*
 * Sends two club messages from one copy of the game to another and checks where and how long they
 * show. The first has to appear on the home screen and be gone at the table; the second has to
 * appear at the table and vanish within about four seconds. The writer stays in the open chat
 * throughout.
 */
namespace Felthaven.Game.Tests.Together;

/// <summary>Two members of a club write to each other, wherever they are.</summary>
public sealed class ClubChatTests : TogetherTest
{
    [Fact]
    public void What_one_writes_the_other_reads_at_home_and_at_the_table()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        // The server needs the account number, which only the player's own copy of the game knows.
        foreach (Client member in new[] { anna, ben }) Server.Order($"joinclub {member.Ask(Seat.Account)} Harbour Cues");
        Run(1);
        anna.Do(static () => Seat.Hand.Press("Club chat"));
        Run(1);
        Write("Palm House?");
        Until("it speaks on his home screen", () => ben.Ask(static () => Seat.Hand.Sees("Palm House?")));
        ben.Do(Seat.Practise);
        Until("he is at the table", () => ben.Ask(Seat.Scene) == "GameScene");
        Run(2);
        Assert.False(ben.Ask(static () => Seat.Hand.Sees("Palm House?")));
        Write("Good luck!");
        Until("it shows on the rail", () => ben.Ask(static () => Seat.Hand.Sees("Good luck!")));
        Run(4);
        Assert.False(ben.Ask(static () => Seat.Hand.Sees("Good luck!")));

        // The text goes in as an argument, because a function that captured it would not be static
        // and could not run in the other copy.
        void Write(string line)
        {
            anna.Do(static text => Seat.Hand.Type(text), line);
            anna.Do(static () => Seat.Hand.Hit(Key.Enter));
        }
    }
}
