using Felthaven.Game.Tests.Net.Session;

namespace Felthaven.Game.Tests.State;

public sealed class LoginChainTests : GameTest
{
    readonly NetData state;
    readonly NetworkEvent answers;

    public LoginChainTests() => (state, answers) = (NetData.Instant, NetworkSession.Instant.NetworkEvent);

    [Theory]
    [InlineData(new[] { 1 }, new[] { 19 }, 1, false)]
    [InlineData(new[] { 1 }, new[] { 20 }, -1, false)]
    [InlineData(new[] { 2 }, new[] { 0 }, -1, false)]
    [InlineData(new[] { 1, 1 }, new[] { 0, 20 }, 1, true)]
    [InlineData(new int[0], new int[0], 1, false)]
    public void The_server_names_its_oldest_version_and_the_best(int[] majors, int[] minors, int expected, bool better)
    {
        answers.Call_rs_version(new() { clientMajorVer = [.. majors], clientMinorVer = [.. minors] });
        Assert.Equal((expected, better), (state.versionState, state.recommendUpgrade));
    }

    [Fact]
    public void Nothing_of_the_last_player_stays_when_another_signs_in()
    {
        ProfileAccount account = state.AccountProfile.account;
        answers.Call_rs_login(new() { result = 1, userSerial = 7, grade = 0x1FF, slotCoin = [1, 2, 3, 4] });
        Assert.Equal((255, 2), (account.grade, state.AccountProfile.money.SlotCoin[1]));
        TakeClub(70);
        answers.Call_rs_message_pack_load(new() { packSerial = [700], packIndex = [3] });
        answers.Call_rs_login(new() { result = 1, userSerial = 7 });
        Assert.Equal((70, 1), (account.guildSerial, account.myMessagePacks.Count));

        answers.Call_rs_login(new() { result = 1, userSerial = 8 });
        Assert.Equal((0, 0), (account.guildSerial, account.myMessagePacks.Count));
        TakeClub(80);
        Assert.Equal(80, account.guildSerial);
        Assert.Same(account, state.AccountProfile.account);

        void TakeClub(int serial) => answers.Call_rs_guild_info(new() { guildSerial = serial, guildName = "Club" });
    }

    [Fact]
    public void Countdowns_begin_anew_with_each_message()
    {
        answers.Call_rs_update_timer(new() { type = 1, time = 3600 });
        Run(100.1);
        Assert.Equal(3500, state.clientRankTime);
        answers.Call_rs_update_timer(new() { type = 1, time = 3600 });
        Assert.Equal(3600, state.clientRankTime);
    }

    [Fact]
    public void The_number_of_mails_is_asked_for_once_a_minute()
    {
        OtherEnd server = new();
        ServerRoad.Current = server;
        NetworkSession.Instant.Initialize();
        NetworkSession.Instant.Connect();
        Run(0.02);
        server.Take();
        NetworkSession.Instant.On_rq_post_count();
        Run(15);
        server.Send(new rs_alive());
        NetworkSession.Instant.On_rq_post_count();
        Assert.Equal(["rq_post_count"], server.Take());
    }
}
