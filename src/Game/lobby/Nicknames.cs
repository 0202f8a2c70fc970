namespace Felthaven.Game.Lobby;

/// <summary>Asks the server for a name, and says what came of it.</summary>
static class Nicknames
{
    const string Letters = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

    const string Refused = Say.ThisNicknameCantBeUsed, Missing = Say.PleaseEnterANickname;

    /// <summary>Makes up a name for a player who hasn't chosen one yet.</summary>
    public static string MakeUp() => GuestName.MakeUp(static () => Letters[Stage.Random.Whole(0, Letters.Length)]);

    /// <param name="name">Without blanks around it.</param>
    public static void Ask(string name)
    {
        if (name == "") Toast(Missing);
        else if (NicknameLetters.IsDigit(name)) Toast(Say.ThisNicknameNeedsALetter);
        else if (BlockWordManager.Instant.BlockWordEquals(name)) Toast(Refused);
        else NetworkSession.Instant.On_rq_create_nickname(name);
    }

    public static void ShowResult(int result)
    {
        string[] sentences =
        [
            Say.YourNicknameIsSet, Say.ThisNicknameIsTaken, Say.ThisNicknameIsTooShort,
            Say.NicknamesCanOnlyHave, Say.ThisNicknameIsntAllowed,
        ];
        if (result >= 1 && result <= sentences.Length) Toast(sentences[result - 1]);
    }

    static void Toast(string key) => PopupManager.Instant.AddToastMsg(null, Texts.Get(key));
}
