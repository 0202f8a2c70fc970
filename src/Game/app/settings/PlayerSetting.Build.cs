/*
 * Fixes the server type, store and version at build time; because ServerType is Live,
 * LogFile.ENABLE_LOGFILE can be true only on a developing machine, and only while logging is
 * enabled.
 */
namespace Felthaven.Game.App.Settings;

/// <summary>Settings that are fixed when the game is built.</summary>
public sealed partial class PlayerSetting
{
    public enum ServerTypes
    {
        Live,
        Test,
        Dev,
        None,
    }

    public enum StoreTypes
    {
        Google,
    }

    public static ServerTypes ServerType => ServerTypes.Live;

    public static StoreTypes StoreType => StoreTypes.Google;

    public static int MajorVersion => Shared.Version.Major;

    public static int MinorVersion => Shared.Version.Minor;

    public static int RevisionVersion => 0;

    public static int BuildVersion => 0;
}
