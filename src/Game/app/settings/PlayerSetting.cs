using System.Security.Cryptography;
using System.Text;

namespace Felthaven.Game.App.Settings;

/// <summary>What the game knows about the machine, the player's country and contact data, and where its server is.</summary>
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

    /// <summary>What game and server have agreed on.</summary>
    public static ConnectionSettings Shared { get; } = ConnectionSettings.Load();

    public string GetServerIp() => server.Address;

    public int GetServerPort() => server.Port;

    /// <summary>By which the player's account there is kept, wherever the game's own server listens today.</summary>
    public string ServerName { get; private set; } = "";

    /// <summary>The address that this server had before it moved, whose account the player wants to go on with; "" for none.</summary>
    public string FormerServer { get; set; } = "";

    /// <summary>Web folder of the pictures that don't ship with the game: each server has them, too.</summary>
    public string Pictures => server == (Shared.Address, Shared.Port) ? Shared.Pictures : $"http://{server.Address}:{server.Port}/pictures/";

    /// <summary>Another server than the one in the settings that game and server share.</summary>
    public void UseServer(string address, int port)
    {
        server = (NumberOf(address), port);
        ServerName = NameOf(address, port);
    }

    /// <summary>The same for both ways to write this machine's own address.</summary>
    public static string NameOf(string address, int port) => $"{NumberOf(address)}:{port}";

    static string NumberOf(string address) => address == "localhost" ? "127.0.0.1" : address;

    /// <summary>The game's own server has found its usual port taken.</summary>
    public void FollowServer(int port) => server.Port = port;

    /// <summary>What the server is told as kind of machine; the same for all desktops.</summary>
    public static byte OperatingSystem => Stage.Machine.SystemCode;

    /// <summary>The same word for all: nobody's machine is told apart by its make.</summary>
    public static string GetDeviceModel() => "Desktop";

    public static string GetMarketUrl() => Shared.Store;

    /// <summary>The page of another game, known by its number in our store or by its own web address; "" where nobody sells it.</summary>
    public static string GetMarketUrl(string game)
    {
        if (Uri.TryCreate(game, UriKind.Absolute, out Uri? page) && page.Scheme == Uri.UriSchemeHttps) return game;
        return Shared.Store == "" || game == "" ? "" : $"{Shared.Store.Split('?')[0]}?id={Uri.EscapeDataString(game)}";
    }

    public static string SupportAddress => Shared.Support;

    /// <summary>No number of the machine itself ever leaves it.</summary>
    public static string GetUniqueDeviceId() => "";

    /// <summary>
    /// By which a server finds the account that was made here. Each hears another number: with the same one, whoever runs a server could ask all
    /// others for the accounts of his guests.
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

    /// <summary>The name of the one that the machine speaks, if the game does; chosen once a run.</summary>
    public string GetSystemLanguage()
    {
        if (language == "") language = Tongue.OfMachine(Stage.Machine.Language).Name;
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
