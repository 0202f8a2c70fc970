/*
 * Names the kind of problem that a PopupWork carries in its Id.
 */
namespace Felthaven.Game.App.Start;

public enum PopupWorkID
{
    NetworkError,
    RegistAccountFail,
    KakaoVerifyFail,
    AplleIDVerifyFail,
    LoginFail,
}
