namespace Felthaven.Game.Clubs;

/// <summary>The player's own club. Its data stay after the player has left; only the account says whether there still is a club.</summary>
public sealed class MyClubMenuModel : MenuModel<MyClubMenuModel>
{
    readonly List<ClubMemberData> arriving = [];

    public ClubData MyClubData { get; private set; } = new();

    public bool isBuffActive { get; private set; }

    /// <summary>The player first, then the leader, then the others by this week's points.</summary>
    public IReadOnlyList<ClubMemberData> MyClubMembers { get; private set; } = [];

    /// <summary>For the club's leader, who comes first, followed by the others by this week's points.</summary>
    public IReadOnlyList<ClubMemberData> ClubManagementMembers { get; private set; } = [];

    /// <summary>Also checks the account, since the club's data stay after the player has left.</summary>
    public bool IsLeader =>
        NetData.Instant.AccountProfile.account.guildSerial != 0 && NetData.Instant.isMySerialID(MyClubData.LeaderSerial);

    public IReadOnlyList<ClubHistoryData> MyClubHistory { get; private set; } = [];

    /// <summary>Whether the leader has removed the player, who hasn't been told yet.</summary>
    public bool WasRemoved { get; set; }

    public event Action? ReceivedGuildData;
    public event Action? ReceivedGuildMemberData;
    public event Action? ReceivedGuildHistoryData;

    public void ParseClubInfo(rs_guild_info message)
    {
        MyClubData = ClubData.From(message);
        ReceivedGuildData?.Invoke();
        // The title screen shows no members.
        if (MyClubData.GuildSerial != 0 && TitleScene.Instant == null) NetworkSession.Instant.On_rq_guild_members();
    }

    public void ParseGuildStatusData(rs_guild_status message) => isBuffActive = message.statusIndex.Count > 0;

    /// <summary>Adds a page of members; the first page begins a new list.</summary>
    public void ParseClubMemberData(rs_guild_member_list message)
    {
        if (message.pageIndex < 1) arriving.Clear();
        arriving.AddRange(message.memberSerials.Select((_, i) => Member(message, i)));
    }

    public void ParseClubMemberDataEnd()
    {
        ClubMemberData[] members =
            [.. arriving.DistinctBy(static member => member.UserSerial).OrderByDescending(static member => member.ThisWeekScore)];
        MyClubMembers =
        [
            .. members.OrderByDescending(static member => member.IsMyData).ThenByDescending(static member => member.IsClubMaster),
        ];
        ClubManagementMembers = [.. members.OrderByDescending(static member => member.IsMyData && member.IsClubMaster)];
        MyClubData = MyClubData with { MemberCount = members.Length };
        ReceivedGuildMemberData?.Invoke();
    }

    public void ParseClubHistoryData(rs_guild_history message)
    {
        const int NoClub = 1;
        if (message.result == NoClub) return;
        MyClubHistory =
        [
            .. message.historyType.Select((type, i) =>
                new ClubHistoryData(type, message.historyDate[i], message.intParam[i], message.strParam[i])),
        ];
        ReceivedGuildHistoryData?.Invoke();
    }

    ClubMemberData Member(rs_guild_member_list message, int i) => new()
    {
        UserSerial = message.memberSerials[i],
        Name = message.memberNames[i],
        Lvl = message.memberLevels[i],
        ProfileImgURL = message.memberProfiles[i],
        Grade = NetData.LowByte(message.memberGrades[i]),
        Location = message.memberLocations[i],
        ThisWeekScore = message.weeklyScores[i],
        TotalScore = message.totalScores[i],
        IsLoggedIn = message.memberLogins[i] != 0,
        LastLoginTime = message.loginElapseDate[i],
        IsClubMaster = message.memberSerials[i] == MyClubData.LeaderSerial,
        IsAttendanceDone = message.donateCheck[i] == 0,
        IsMyData = NetData.Instant.isMySerialID(message.memberSerials[i]),
    };
}
