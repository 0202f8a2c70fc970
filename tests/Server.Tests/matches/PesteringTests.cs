using System.Reflection;
using Felthaven.Core.Data;
using Felthaven.Core.Physics;

namespace Felthaven.Server.Tests.Matches;

public sealed class PesteringTests : MatchTest
{
    /// <summary>A shooter's moves are shown as they come. They hide nothing.</summary>
    static readonly HashSet<Type> moves =
    [
        typeof(rs_pvp_cue_move_b), typeof(rs_pvp_cue_move2_b), typeof(rs_pvp_cue_move3_b), typeof(rs_pvp_cue_spin_b),
        typeof(rs_pvp_shot_move_b), typeof(rs_pvp_ball_inhand_b), typeof(rs_pvp_aim_count), typeof(rs_cue_change),
    ];

    /// <summary>Ben plays with a changed client, which makes the same request again and again, whatever the real one would allow.</summary>
    [Theory, InlineData("stranger"), InlineData("friend"), InlineData("opponent")]
    public void Whatever_a_client_repeats_another_player_sees_little_of_it(string other)
    {
        const int Times = 30, Bearable = 10;
        foreach (Type kind in typeof(rq_alive).Assembly.GetTypes().Where(static kind => kind.IsSubclassOf(typeof(Request))))
        {
            TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
            if (other != "stranger")
            {
                Server.RunCommand($"befriend {ben.Serial} {anna.Serial}");
                foreach (TableGame game in new[] { anna, ben }) Server.RunCommand($"joinclub {game.Serial} Last Ferry");
            }

            if (other == "opponent") Meet(anna, ben);
            Request request = Fill(kind, anna, ben);
            anna.Listen();
            anna.Heard.Clear();
            for (int time = 0; time < Times; time++) ben.Send(request);
            anna.Listen();
            foreach ((Type seen, int times) in anna.Heard.CountBy(static message => message.GetType()))
                Assert.True(times <= Bearable || moves.Contains(seen), $"{kind.Name} shows {seen.Name} {times} times.");
            anna.Game.Disconnect();
            ben.Game.Disconnect();
        }

        // Some of these requests are never answered.
        Log.Clear();
    }

    /// <summary>
    /// A client sends three messages a turn, with pauses. After a delay they come together and only in the next turn, and that turn's first
    /// one may follow at once.
    /// </summary>
    [Fact]
    public void No_message_of_an_honest_client_is_lost()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Meet(anna, ben);
        (TableGame shooter, TableGame watcher) = anna.Turn.userSerial == anna.Serial ? (anna, ben) : (ben, anna);
        Request message = Fill(typeof(rq_pvp_send_message), anna, ben);
        for (int sent = 1; sent <= 9; sent++)
        {
            // The next turn allows three more.
            if (sent == 7) Play(shooter, watcher, 1);
            if (sent > 3) Wait(sent == 4 ? 1 : 5, anna, ben);
            ben.Send(message);
            Assert.Equal(sent, anna.Count<rs_pvp_send_message>());
        }
    }

    static Request Fill(Type kind, TableGame anna, TableGame ben)
    {
        var request = (Request)Activator.CreateInstance(kind)!;
        foreach (FieldInfo field in kind.GetFields())
        {
            object? value = field.Name switch
            {
                "battleStage" => BackPorch,
                "messagePackSerial" => ben.Game.Ask<rs_message_pack_load>(new rq_message_pack_load()).packSerial[0],
                "messageIndex" => 100000,
                "nickname" => GuestName.Of(anna.Serial),
                _ when field.FieldType == typeof(long) => anna.Serial,
                _ when field.FieldType == typeof(int) => 1,
                _ when field.FieldType == typeof(string) => "Hello",
                _ when field.FieldType == typeof(List<byte>) => ShotBytes.Pack(0.1),
                _ => null,
            };
            if (value != null) field.SetValue(request, value);
        }

        return request;
    }
}
