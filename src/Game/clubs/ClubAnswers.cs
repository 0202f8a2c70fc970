/*
 * Takes in club messages and passes them on: a handler first updates the account or a model where
 * the message changes one, then raises the matching ReferenceManager event, so that listeners read
 * the new state. Info alone has to find out whom its message concerns, by flags in NetData and the
 * battle model and by the club's serial. A result of 0 means success, and refusals are passed on
 * to the listeners too.
 */
namespace Felthaven.Game.Clubs;

/// <summary>Receives the server's messages about clubs, the player's own and others.</summary>
sealed partial class ClubAnswers : Answers
{
    static ProfileAccount Account => NetData.Instant.AccountProfile.account;

    static MyClubMenuModel MyClub => MyClubMenuModel.Instant;

    /// <summary>
    /// The message doesn't say which request it answers, so the order of the checks matters: the first club after a login is always the
    /// player's own.
    /// </summary>
    [Hears]
    void Info(rs_guild_info message)
    {
        // The first matching branch takes the message, and one that matches none is dropped. Say
        // the player's club is 7 and a club was picked from a list: an answer for 9 goes to the
        // selection, while one for 7 falls through to the later checks.
        NetData state = NetData.Instant;
        if (state.isFirstMyGuildLoad)
        {
            // Cleared at once, so that the next answer goes through the other checks. The serial
            // is stored before OwnInfo, whose listeners may need it.
            state.isFirstMyGuildLoad = false;
            Account.guildSerial = message.guildSerial;
            OwnInfo(message);
        }
        else if (state.isSelGuildInfo && (Account.guildSerial == 0 || message.guildSerial != Account.guildSerial))
        {
            // Of several clubs picked quickly from a list, only the last one's answer counts.
            if (state.SelectedClubAnswered(message.guildSerial)) ReferenceManager.ReceivedSelGuildData(message);
        }
        else if (state.isOtherGuildInfo && (message.guildSerial == 0 || message.guildSerial == state.othersClub))
        {
            // A serial of 0 is accepted whichever club was asked for; any other has to match the
            // club that is awaited.
            ReferenceManager.ReceivedOtherGuildData(message);
        }
        else if (ClubRoomBattleModel.Instant.receiveCurrClub)
        {
            // Stands before the check for the own club, so while this flag is set, an answer about
            // the player's own club goes to the battle model as well.
            ClubRoomBattleModel.Instant.ReceivedOtherClubInfo(message);
        }
        else if (message.guildSerial == Account.guildSerial)
        {
            // Taken before OwnInfo parses the message, since the comparison below needs the old
            // name and emblem.
            ClubData known = MyClub.MyClubData;
            OwnInfo(message);
            // Lists of rooms and rankings show the club, too.
            if ((known.Name, known.Emblem) != (message.guildName, message.guildEmblem)) ReferenceManager.RenewMenus();
        }
    }

    [Hears]
    void Found(rs_create_guild message)
    {
        // A refusal leaves the account's serial as it was; listeners get the message in both cases
        // and have to look at the result.
        if (message.result == 0) Account.guildSerial = message.guildSerial;
        ReferenceManager.ReceivedCreateGuildData(message);
    }

    [Hears]
    void Join(rs_join_guild message)
    {
        if (message.result == 0) Account.guildSerial = message.guildSerial;
        ReferenceManager.ReceivedJoinGuildData(message);
    }

    /// <summary>A player who hasn't asked to leave has been removed by the leader.</summary>
    [Hears]
    void Leave(rs_leave_guild message)
    {
        PopupManager.Instant.HideLoadingScreen();
        if (message.result == 0)
        {
            (Account.guildSerial, Account.guildName) = (0, "");
            // Tells the two ways of leaving apart: if no open call of the player's hears this
            // message as its answer, the removal came from elsewhere.
            MyClub.WasRemoved = !NetworkSession.Instant.OpenCalls.HearsAnswer;
        }

        ReferenceManager.ReceivedLeaveGuildData(message);
        // Comes last, when the account no longer names the club and the listeners have had the
        // message.
        if (message.result == 0) ReferenceManager.RenewMenus();
    }

    [Hears]
    void Members(rs_guild_member_list message)
    {
        // The list is parsed message by message; MembersEnd tells the model that it is complete.
        MyClub.ParseClubMemberData(message);
        ReferenceManager.ReceivedGuildMemberData(message);
    }

    [Hears]
    void MembersEnd(rs_guild_member_list_end message)
    {
        MyClub.ParseClubMemberDataEnd();
        ReferenceManager.ReceivedGuildMemberDataEnd(message);
    }

    [Hears]
    void Kick(rs_kick_guild_member message)
    {
        PopupManager.Instant.HideLoadingScreen();
        ReferenceManager.ReceivedKickGuildMemberData(message);
    }

    [Hears] void Invite(rs_guild_invite message) => ReferenceManager.ReceivedInviteGuildData(message);

    [Hears]
    void NewLeader(rs_delegate_master message)
    {
        PopupManager.Instant.HideLoadingScreen();
        ReferenceManager.ReceivedChangeGuildMasterData(message);
    }

    [Hears] void ChangeInfo(rs_guild_change_info message) => ReferenceManager.ReceivedGuildInfoChangeData(message);

    [Hears] void ChangeEmblem(rs_guild_change_emblem message) => ReferenceManager.ReceivedGuildEmblemChangeData(message);

    [Hears]
    void List(rs_guildlist message)
    {
        PopupManager.Instant.HideLoadingScreen();
        NoClubMenuModel.Instant.ParseClubData(message);
        ReferenceManager.ReceivedGuildListData(message);
    }

    [Hears]
    void Search(rs_guild_search_name message)
    {
        NoClubMenuModel.Instant.ParseSearchClubData(message);
        ReferenceManager.ReceivedGuildSearchListData(message);
    }

    [Hears]
    void History(rs_guild_history message)
    {
        MyClub.ParseClubHistoryData(message);
        ReferenceManager.ReceivedGuildHistoryData(message);
    }

    [Hears] void Donate(rs_donate_guild message) => ReferenceManager.ReceivedDonateGuildData(message);

    [Hears]
    void Status(rs_guild_status message)
    {
        // One status feeds two models, the shop's club sale and the club itself; both are up to
        // date before the event.
        ShopProducts.Instant.SetClubBuffSaleData(message);
        MyClub.ParseGuildStatusData(message);
        ReferenceManager.ReceivedGuildStatusData(message);
    }

    /// <summary>
    /// Doesn't set the account's serial: Info has either just stored it or found it equal to the
    /// message's.
    /// </summary>
    static void OwnInfo(rs_guild_info message)
    {
        Account.guildName = message.guildName;
        MyClub.ParseClubInfo(message);
        ReferenceManager.ReceivedGuildData(message);
    }
}
