namespace Felthaven.Game.State;

/// <summary>The player's five switches, as the options menu shows them.</summary>
public sealed partial class NetData
{
    const string OptionKey = "GlobalOption";
    const string NoticesAskedKey = UIDefine.NotifcationUpdateID;
    const int Sound = 0;
    const int Music = 1;
    const int Vibration = 2;
    const int Notices = 3;
    const int Rotation = 4;

    bool[]? switches;

    public GameOption Option { get; } = new();

    /// <summary>Sound, music, vibration, notices, rotation. The options menu changes this very array.</summary>
    public bool[] optionStates => switches ??= ReadSwitches();

    /// <summary>Applies what the player chose in earlier runs.</summary>
    public void SerializeOptions_Global()
    {
        switches = ReadSwitches();
        if (PrefsX.GetBool(NoticesAskedKey, true))
        {
            // Only the first start switches notices on. After that, the player's choice counts.
            switches[Notices] = true;
            PrefsX.SetBool(NoticesAskedKey, false);
        }

        for (int i = 0; i < switches.Length; i++) SetOptionState(i);
    }

    /// <summary>Applies one switch. Vibration and rotation have no effect on a desktop.</summary>
    public void SetOptionState(int menuIndex)
    {
        switch (menuIndex)
        {
            case Sound:
                Option.SoundOn = optionStates[Sound];
                JukeBox.Instant.SetEffectMute(!Option.SoundOn);
                break;
            case Music:
                Option.BGSoundOn = optionStates[Music];
                JukeBox.Instant.SetBgmMute(!Option.BGSoundOn);
                break;
            case Vibration:
                Option.VibrationOn = optionStates[Vibration];
                HandHeldVibration();
                break;
            case Notices:
                Option.PushNotificationOn = optionStates[Notices];
                NetworkSession.Instant.ChangePushAlarmSetting(Option.PushNotificationOn);
                break;
            case Rotation:
                Option.AutoRotationOn = optionStates[Rotation];
                break;
        }
    }

    /// <summary>Lets a handheld device vibrate once, if the player has switched that on.</summary>
    public void HandHeldVibration()
    {
        const string Shake = "Vibrate";
        if (Option.VibrationOn && Stage.Host.Can(Shake)) Stage.Host.Call(Shake);
    }

    // Switches that are missing from a damaged or shorter list count as on.
    static bool[] ReadSwitches()
    {
        bool[] states = [true, true, true, true, true];
        bool[] stored = PrefsX.GetBoolArray(OptionKey);
        Array.Copy(stored, states, Math.Min(stored.Length, states.Length));
        return states;
    }
}
