namespace Felthaven.Game.Ui.Popups;

/// <summary>
/// Shows what every part of the game may want to tell: boxes, toasts, banners, the loading screen.
/// <code>
/// PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.TheConnectionIsWeakTryingAgain));
/// PopupManager.Instant.AddMsgBoxOkCancel(Leave, null, Texts.Get(Say.LeaveThisMatchItCounts), Wording.YES, Wording.NO);
/// </code>
/// All answer what they made, or null where nothing can be shown; callers live with that.
/// </summary>
public sealed partial class PopupManager : MonoSingleton<PopupManager>
{
    const string Folder = "GUI/UI_Global/";
    const float DEFAULT_TOAST_TIME = 2f;

    GenericLoading? loadingScreen;
    GenericLoading? inputBlocker;
    GenericToast? compToast;
    GenericUpdatePopup? updatePopup;

    /// <summary>The back key does nothing meanwhile.</summary>
    public bool InputBlocked { get; private set; }

    /// <summary>
    /// Set right after a box that only lets the player quit, so that nothing covers it. It stays set until the program ends.
    /// </summary>
    public bool BlockCreatePopup { get; set => field |= value; }

    public GenericLoading? LoadingScreen => loadingScreen.OrNull();

    public GenericLoading? InputBlocker => inputBlocker.OrNull();

    /// <summary>
    /// One button. The callback runs when the box has closed, or right at the click where it is instant or the box
    /// closes without a movement. Empty texts leave those of the box.
    /// </summary>
    public GenericPopup? AddMsgBoxOk(
        Action? callback, string noteText, string okText = "", bool playEndAnimation = true, bool instantCallback = false)
    {
        if (CreateBox<GenericPopup>("GenericPopup") is not { } box) return null;
        if (callback != null) (playEndAnimation && !instantCallback ? box.TweenScaleEnd.Finished : box.ConfirmButton.Button.Clicks).AddOnce(callback);
        box.Set1Button(noteText, okText, playEndAnimation);
        return box;
    }

    /// <summary>Two buttons. Only the pressed one's callback runs.</summary>
    public GenericPopup? AddMsgBoxOkCancel(
        Action? okCallback,
        Action? cancelCallback,
        string noteText,
        string okText = "",
        string cancelText = "",
        bool playEndAnimation = true,
        bool instantCallback = false)
    {
        if (CreateBox<GenericPopup>("GenericPopup") is not { } box) return null;
        Answer(box.AcceptButton, okCallback);
        Answer(box.DeclineButton, cancelCallback);
        box.Set2Button(noteText, okText, cancelText, playEndAnimation);
        return box;

        void Answer(Pieces.MenuButton button, Action? callback)
        {
            if (callback == null) return;
            bool late = playEndAnimation && !instantCallback;
            button.Button.Clicks.AddOnce(late ? () => box.TweenScaleEnd.Finished.AddOnce(callback) : callback);
        }
    }

    /// <summary>A newer version is needed. One notice at a time.</summary>
    public GenericUpdatePopup? AddUpdateMsgBoxOk(Action? callback, string noteText)
    {
        if (!CanSpeak) return null;
        updatePopup?.Object.Destroy();
        updatePopup = CreateBox<GenericUpdatePopup>("GenericUpdatePopup");
        if (updatePopup == null) return null;
        if (callback != null) updatePopup.ConfirmButton.Button.Clicks.AddOnce(callback);
        updatePopup.Set1Button(noteText, Wording.OK, true);
        return updatePopup;
    }

    /// <summary>
    /// One line that goes by itself. A new one takes the place of the old one, whose callback then never runs.
    /// </summary>
    public GenericToast? AddToastMsg(Action? callback, string toastText, float toastLength = DEFAULT_TOAST_TIME)
    {
        if (!CanSpeak) return null;
        compToast?.Object.Destroy();
        compToast = Create<GenericToast>("GenericToast");
        if (compToast == null) return null;
        compToast.SetText(toastText);
        compToast.Row = TakeRow(compToast);
        compToast.SetTime(toastLength);
        if (callback != null) compToast.TweenAlphaFadeOut.Finished.AddOnce(callback);
        return compToast;
    }

    public GenericToast? AddDebugMsg(string toastText) => AddToastMsg(null, toastText);

    /// <summary>Without blocking, touches reach what lies below.</summary>
    public GenericLoading? AddLoadingScreen(bool blockInput)
    {
        if (Shown(ref loadingScreen, "GenericLoading") is not { } screen) return null;
        InputBlocked |= blockInput;
        screen.BlackBgCollider.Enabled = blockInput;
        return screen;
    }

    /// <summary>Harmless when none is shown.</summary>
    public void HideLoadingScreen()
    {
        InputBlocked = false;
        if (LoadingScreen is { } screen) screen.On = false;
    }

    /// <summary>Nothing can be touched until <see cref="AllowInput"/>.</summary>
    public GenericLoading? BlockInput()
    {
        if (Shown(ref inputBlocker, "GenericInputBlock") is not { } blocker) return null;
        InputBlocked = true;
        blocker.BlackBgCollider.Enabled = true;
        return blocker;
    }

    public void AllowInput()
    {
        InputBlocked = false;
        if (InputBlocker is { } blocker) blocker.On = false;
    }

    /// <summary>Before another scene opens. A set <see cref="InputBlocked"/> outlives it.</summary>
    public void DestroyAllChildren()
    {
        // Only the last box could tell the player that there is no way on.
        if (!BlockCreatePopup) GlobalUIRoot.Instant?.objCenterAnchor.DestroyChildren();
    }

    protected override void OnCreated() => Ready();

    bool CanSpeak => GlobalUIRoot.Instant != null && !BlockCreatePopup;

    GenericLoading? Shown(ref GenericLoading? kept, string template)
    {
        if (GlobalUIRoot.Instant == null) return null;
        if (!kept.IsAlive()) kept = Create<GenericLoading>(template);
        if (kept != null) kept.On = true;
        return kept;
    }

    T? CreateBox<T>(string template) where T : GenericPopup => CanSpeak ? Create<T>(template) : null;

    static T? Create<T>(string template) where T : Component
    {
        if (GlobalUIRoot.Instant is not { } root || AssetObject.CreateSceneObject(Folder + template) is not { } made) return null;
        made.AttachTo(root.objCenterAnchor, keepPose: false);
        return made.Get<T>();
    }
}
