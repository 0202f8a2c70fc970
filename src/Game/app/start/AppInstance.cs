namespace Felthaven.Game.App.Start;

/// <summary>Watches over the whole run.</summary>
public sealed class AppInstance : MonoSingleton<AppInstance>
{
    const string DefaultLanguage = "English";

    bool once = true;

    /// <summary>Sets the game up. Only the first call does anything.</summary>
    public bool Initialize()
    {
        if (!once) return true;
        bool done = GlobalInstance.Instant.Initialize();
        once = false;
        return done;
    }

    /// <summary>Loads the texts in the player's language: the chosen one, else the system's.</summary>
    public void SetLanguage()
    {
        string language = PAM.Instant.isLanguageSelectEnable ? PrefsX.GetString("PlayerLang", DefaultLanguage) : "";
        if (language == "") language = PlayerSetting.Instant.GetSystemLanguage();
        if (AssetFiles.Instant.LoadAsset<TextAsset>("Table/" + language) is { } texts) Texts.Load(texts);
    }
}
