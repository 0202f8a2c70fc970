using System.Security.Cryptography;
using System.Text;

namespace Felthaven.Game.App.Settings;

/// <summary>Data about the machine, the player's country and contact data, and the server's address.</summary>
public sealed partial class PlayerSetting : ScriptSingleton<PlayerSetting>
{
    const string MailKey = "EmailAddress";
    const string PhoneKey = "PhoneNumber";
    const string LanguageKey = "LanguageCode";
    const string PlaceKey = "GeoServiceAgreed";


    (string Address, int Port) server;
    string language = "";
    string mail = "";
    string phone = "";
    string languageCode = "en";
    string country = "us";
    DeviceCapacity capacity;

    /// <summary>Settings that the game and its server have in common.</summary>
    public static ConnectionSettings Shared { get; } = ConnectionSettings.Load();

    public string GetServerIp() => server.Address;

    public int GetServerPort() => server.Port;

    /// <summary>
    /// The name under which the player's account on this server is stored. It stays the same if the game's own server has to use another
    /// port.
    /// </summary>
    public string ServerName { get; private set; } = "";

    /// <summary>An earlier address of this server, if the player wants to go on with the account from there; "" for none.</summary>
    public string FormerServer { get; set; } = "";

    /// <summary>
    /// Web folder of the pictures that don't ship with the game. Any server other than the one in <see cref="Shared"/> has a folder of its
    /// own.
    /// </summary>
    public string Pictures =>
        server == (Shared.Address, Shared.Port) ? Shared.Pictures : $"http://{server.Address}:{server.Port}/pictures/";

    /// <summary>Sets the server to connect to. Until then it is the one in <see cref="Shared"/>.</summary>
    public void UseServer(string address, int port)
    {
        server = (NumberOf(address), port);
        ServerName = NameOf(address, port);
    }

    /// <summary>The name is the same for "localhost" and 127.0.0.1.</summary>
    public static string NameOf(string address, int port) => $"{NumberOf(address)}:{port}";

    static string NumberOf(string address) => address == "localhost" ? "127.0.0.1" : address;

    /// <summary>Called when the game's own server may have had to take another port than usual.</summary>
    public void FollowServer(int port) => server.Port = port;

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

    /// <summary>
    /// The number by which a server finds the account that was made on this machine. Each server gets a different one. If all got the same,
    /// the owner of one server could use it to get at the player's accounts on the others.
    /// </summary>
    public string GetADIDorSerialNumber()
    {
        string number = Stage.Host.AskText("GetADIDorSerialNumber");
        return number == "" || ServerName == NameOf(Shared.Address, Shared.Port)
            ? number
            : Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{number} {ServerName.ToUpperInvariant()}")));
    }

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
