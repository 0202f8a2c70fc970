namespace Felthaven.Game.Clubs;

/// <summary>Asks for the player's club and its members every few seconds while a menu that has this component is open.</summary>
sealed class ClubWatch : Component
{
    const int Pause = 5000;

    /// <summary>When the last request was sent. Shared, since a menu and a pop-up above it would both ask.</summary>
    static long asked;

    /// <summary>Menus that need the club at once have asked for it themselves.</summary>
    protected override void OnEnabled() => asked = Clock.Real;

    protected override void OnFrame()
    {
        int club = NetData.Instant.AccountProfile.account.guildSerial;
        if (Clock.Real < asked + Pause || club == 0 || !NetworkSession.Instant.IsLogin) return;
        asked = Clock.Real;
        // The members are requested when the club arrives.
        NetworkSession.Instant.On_rq_guild_info(club, "");
    }
}
