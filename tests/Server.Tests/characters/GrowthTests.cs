/*
 * Plays as one signed-in player and checks what the server makes of character pieces: they add up,
 * pay for levels, unlock characters that wait for others, and turn into Gold above the last level.
 * Pieces come from a server command through Give or out of opened chests. Of and Gold then read
 * the result from the server's own state, while Told looks at the messages the client heard. xUnit
 * builds the class anew for each test, so the constructor gives each one its own sign-in.
 */
using Felthaven.Core.Data.Records;
using Felthaven.Server.Characters;
using Felthaven.Server.Goods;
using Felthaven.Server.Money;

namespace Felthaven.Server.Tests.Characters;

/// <summary>Pieces become characters and their levels.</summary>
public sealed class GrowthTests : ServerTest
{
    const int MarshalWren = 3100, AuntOdile = 3105, CaptainLee = 3102,
        LibrarianHush = 3204, CubyFromTheStart = 3101, RefereeStern = 3207, MissLock = 3200;

    readonly TestGame anna;

    public GrowthTests() => anna = SignIn("Anna's computer");

    [Fact]
    public void Enough_pieces_raise_a_characters_level_and_surplus_pieces_are_kept()
    {
        // A level costs this character 4 pieces: 3 + 2 make level 1 with 1 left, and 8 more make
        // level 3 with 1 left.
        Give(MarshalWren, 3);
        Assert.Equal((0, 3), Of(MarshalWren));
        Assert.Empty(Told<rs_char_create>());
        Give(MarshalWren, 2);
        Assert.Equal((1, 1), Of(MarshalWren));
        rs_char_create told = Told<rs_char_create>().Single();
        Assert.Equal((MarshalWren, 1, 1), (told.charIndex, told.level, told.pieceCount));
        Give(MarshalWren, 8);
        Assert.Equal((3, 1), Of(MarshalWren));
        // Above the highest level each piece is worth 100 Gold.
        long gold = Gold();
        // The 1 piece left and 27 more pay for the 7 levels from 3 to 10, at 4 each. The other 5
        // are surplus.
        Give(MarshalWren, 27 + 5);
        Assert.Equal((10, 0), Of(MarshalWren));
        Assert.Equal(gold + 500, Gold());
        Give(MarshalWren, 1);
        Assert.Equal((10, 0, gold + 600), (Of(MarshalWren).Level, Of(MarshalWren).Pieces, Gold()));
        // Heard keeps older messages, so a single one here means that the later levels were not
        // announced as new characters.
        Assert.Single(Told<rs_char_create>());
    }

    [Fact]
    public void A_character_that_needs_others_joins_once_they_have_reached_their_levels()
    {
        Give(LibrarianHush, 20);
        Assert.Equal((0, 20), Of(LibrarianHush));
        Give(CaptainLee, 11);
        Assert.Equal(0, Of(LibrarianHush).Level);
        // The twelfth piece lifts Lee from level 2 to 3, and the 20 pieces already waiting for
        // Hush are spent at once, without another gift.
        Give(CaptainLee, 1);
        Assert.Equal((3, 2), (Of(CaptainLee).Level, Of(LibrarianHush).Level));
        Assert.Equal([CaptainLee, LibrarianHush], Told<rs_char_create>().Select(static told => told.charIndex));

        // This character needs two others first.
        Give(RefereeStern, 9);
        Give(MarshalWren, 16);
        Assert.Equal(0, Of(RefereeStern).Level);
        Give(AuntOdile, 16);
        Assert.Equal(1, Of(RefereeStern).Level);
    }

    /// <summary>All that a chest shows reaches the player, and sooner or later chests bring every character.</summary>
    [Fact]
    public void Every_piece_out_of_a_chest_arrives()
    {
        const int WinnersChest = 8003, FreeChest = 8001;
        Dictionary<int, int> shown = [];
        long paid = 0;
        while (Of(MissLock).Level < 10 || Of(MarshalWren).Level < 10)
        {
            long gold = Gold();
            int chest = Of(MissLock).Level < 10 ? WinnersChest : FreeChest;
            Server.RunCommand($"box {anna.Serial} {chest}");
            rs_open_box opened = anna.Ask<rs_open_box>(new rq_open_box { boxSerial = Told<rs_box_create>().Last().boxSerial });
            for (int i = 0; i < opened.itemType.Count; i++)
            {
                if (opened.itemType[i] == (int)ItemKind.Character)
                    shown[opened.itemIndex[i]] = shown.GetValueOrDefault(opened.itemIndex[i]) + opened.param2[i];
                else if (opened.itemType[i] == (int)ItemKind.Money && opened.itemIndex[i] == 1) gold += opened.itemAmount[i];
            }

            // Gold that the chest showed was added to the old balance above, so what remains is
            // the pay for surplus pieces.
            paid += Gold() - gold;
        }

        BS_CHAR_GLOBAL[] all = [.. Data.Tables.Rows<BS_CHAR_GLOBAL>()];
        // Besides proving that chests bring each character, this keeps the lookup in the sum below
        // from failing on a missing key.
        Assert.All(all, row => Assert.True(shown.ContainsKey(row.index), row.Memo));
        // Pieces above the last level were paid for instead.
        Assert.Equal(paid, all.Sum(row => (long)row.Reward_Value * (shown[row.index] - InLevels(row) - Of(row.index).Pieces)));
    }

    /// <summary>
    /// Counts the pieces spent on levels, such as 4 * 10 = 40. One character starts at level 1
    /// without having used pieces, so that level is taken off.
    /// </summary>
    int InLevels(BS_CHAR_GLOBAL row) => row.Peice_Count * (Of(row.index).Level - (row.index == CubyFromTheStart ? 1 : 0));

    IEnumerable<T> Told<T>() where T : Message
    {
        anna.Listen();
        return anna.Heard.OfType<T>();
    }

    void Give(int character, int pieces) => Server.RunCommand($"character {anna.Serial} {character} 0 {pieces}");

    (int Level, int Pieces) Of(int character)
    {
        (int, int) found = default;
        Server.Do(context =>
        {
            var card = context.PlayerOf(anna.Serial).Characters.Of(character);
            found = (card.Level, card.Pieces);
        });
        return found;
    }

    long Gold()
    {
        long gold = 0;
        Server.Do(context => gold = context.PlayerOf(anna.Serial).Purse.Gold);
        return gold;
    }
}
