namespace Felthaven.Game.App.Settings;

/// <summary>Data about the machine, and the player's country and contact data.</summary>
public sealed partial class PlayerSetting : ScriptSingleton<PlayerSetting>
{
    const string MailKey = "EmailAddress";
    const string PhoneKey = "PhoneNumber";
    const string LanguageKey = "LanguageCode";
    const string PlaceKey = "GeoServiceAgreed";

    string language = "";
    string mail = "";
    string phone = "";
    string languageCode = "en";
    string country = "us";
    DeviceCapacity capacity;

    /// <summary>Settings that the game and its server have in common.</summary>
    public static ConnectionSettings Shared { get; } = ConnectionSettings.Load();

    /// <summary>The kind of machine that the server is told; the same for all desktops.</summary>
    public static byte OperatingSystem => Stage.Machine.SystemCode;

    /// <summary>The same for all, so that the server doesn't learn which machine the player has.</summary>
    public static string GetDeviceModel() => "Desktop";

    public static string GetMarketUrl() => Shared.Store;

    /// <summary>The page of another game, given by its number in our store or by its own web address; "" if there is none.</summary>
    public static string GetMarketUrl(string game)
    {
        if (Uri.TryCreate(game, UriKind.Absolute, out Uri? page) && page.Scheme == Uri.UriSchemeHttps) return game;
        return Shared.Store == "" || game == "" ? "" : $"{Shared.Store.Split('?')[0]}?id={Uri.EscapeDataString(game)}";
    }

    public static string SupportAddress => Shared.Support;

    /// <summary>Always empty: the machine's own number is sent to nobody.</summary>
    public static string GetUniqueDeviceId() => "";

    public static string GetMacAddress() => Stage.Host.AskText("GetMacAddress");

    public static string GetOSVersion() => Stage.Host.AskText("GetOSVersion");

    /// <summary>Name of the machine's language, or of the game's first one if the game doesn't have it. Looked up once a run.</summary>
    public string GetSystemLanguage()
    {
        if (language == "") language = GameLanguage.OfMachine(Stage.Machine.Language).Name;
        return language;
    }

    public void SetMailAddress(string email)
    {
        mail = email;
        PrefsX.SetString(MailKey, email);
    }

    public string GetMailAddress() => mail;

    public void SetPhoneNumber(string phoneno)
    {
        phone = phoneno;
        PrefsX.SetString(PhoneKey, phoneno);
    }

    public string GetPhoneNumber() => phone;

    public void SetLanguageCodeShort(string code)
    {
        languageCode = code.ToLowerInvariant();
        PrefsX.SetString(LanguageKey, languageCode);
    }

    public string GetLanguageCodeShort() => languageCode;

    public void SetISOCountryCode(string code) => country = code;

    public string GetISOCountryCode() => country;

    public void SetDeviceCapacity(string message) => capacity = new DeviceCapacity(message);

    public DeviceCapacity GetDeviceCapacity() => capacity;

    protected internal override void OnEnabled()
    {
        LogFile.Register(this);
        LogFile.SetConsoleView(this, false);
        UseServer(Shared.Address, Shared.Port);
        mail = PrefsX.GetString(MailKey);
        phone = PrefsX.GetString(PhoneKey);
    }

    protected override void OnDisabled() => LogFile.Unregister(this);
}
