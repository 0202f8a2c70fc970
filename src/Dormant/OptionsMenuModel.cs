// Dormant until there are more options than fit into the pop-up.
namespace Felthaven.Game.Dormant;

/// <summary>The options of a menu that fills the screen: more than <see cref="OptionSwitches"/> shows.</summary>
public sealed class OptionsMenuModel : MenuModel<OptionsMenuModel>
{
    public const int Invitations = 6;

    const int ChatOff = 5;

    const string InvitationsKey = "FriendInvitations";

    public OptionsMenuModel()
    {
        bool[] kept = PrefsX.GetBoolArray(UIDefine.ToggleOptionStates);
        for (int i = 0; i < ToggleStates.Length; i++) SetToggle(i, i < kept.Length ? kept[i] : ToggleStates[i]);
        Option.GameFriendAddOn = PrefsX.GetBool(InvitationsKey, defaultValue: true);
        SetSensitivity(PrefsX.GetInt(UIDefine.CueSensitivityState));
    }

    /// <summary>Sound, music, vibration, notices, rotation, no chat, invitations from friends.</summary>
    public bool[] SliderStates { get; } = new bool[7];

    /// <summary>Power bar on the left, power bar upright, matches with anyone. By default only the last one is on.</summary>
    public bool[] ToggleStates { get; } = [false, false, true];

    /// <summary>From 0 (slow) to 2 (fast).</summary>
    public int CueSensitivity => Option.CueSensitivity;

    static NetData State => NetData.Instant;

    static GameOption Option => State.Option;

    /// <summary>Takes over what the other options menu may have changed.</summary>
    public void LoadSettings()
    {
        Array.Copy(State.optionStates, SliderStates, State.optionStates.Length);
        (SliderStates[ChatOff], SliderStates[Invitations]) = (Option.ChatMessageOff, Option.GameFriendAddOn);
    }

    public void SetSlider(int option, bool on)
    {
        SliderStates[option] = on;
        if (option < State.optionStates.Length)
        {
            State.optionStates[option] = on;
            State.SetOptionState(option);
        }
        else if (option == Invitations)
        {
            Option.GameFriendAddOn = on;
        }
    }

    public void SetToggle(int option, bool on)
    {
        ToggleStates[option] = on;
        (Option.PowerBarLeft, Option.PowerBarVertical, Option.FriendMatchAll) = (ToggleStates[0], ToggleStates[1], ToggleStates[2]);
    }

    public static void SetSensitivity(int step) => Option.CueSensitivity = Math.Clamp(step, 0, 2);

    /// <summary>Called when the menu closes: saves the options, and reports to the server who may invite the player.</summary>
    public void Keep()
    {
        NetworkSession.Instant.On_rq_option(inviteFriendDeny: Deny(SliderStates[Invitations]), inviteMatchDeny: Deny(ToggleStates[2]));
        OptionSwitches.Save();
        PrefsX.SetBool(InvitationsKey, SliderStates[Invitations]);
        PrefsX.SetBoolArray(UIDefine.ToggleOptionStates, ToggleStates);
        PrefsX.SetInt(UIDefine.CueSensitivityState, CueSensitivity);
    }

    static sbyte Deny(bool allowed) => (sbyte)(allowed ? 0 : 1);
}
