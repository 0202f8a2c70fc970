/*
 * Tells how the player signs in; GlobalGameData starts with Login_Guest, not the zero value.
 */
namespace Felthaven.Game.Table;

public enum LoginType
{
    Login_Kakao = 0,
    Login_Guest = 1,
    Login_Apple = 2,
}
