namespace Felthaven.Server.Mail;

/// <summary>Every fifth level brings a box by mail: pieces of cues and characters take turns.</summary>
static class LevelBoxes
{
    const int Every = 5, CueBox = 181001, CharacterBox = 180001;

    public static void Send(Player player, int level)
    {
        if (level % Every != 0) return;
        player.Get<Mailbox>().Add(new Letter { Coupon = level / Every % 2 == 1 ? CueBox : CharacterBox, Text = "@70230007" });
    }
}
