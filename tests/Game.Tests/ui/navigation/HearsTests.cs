namespace Felthaven.Game.Tests.Ui.Navigation;

public sealed partial class HearsTests : GameTest
{
    partial class Listener
    {
        public List<string> Heard { get; } = [];

        public void Begin() => Listen();

        public void End() => StopListening();

        [Hears] void OnPostCount(rs_post_count message) => Heard.Add($"{message.postCount} mails");

        [Hears(nameof(ReferenceManager.OpenClubMenu))] void Open() => Heard.Add("club");
    }

    sealed partial class DerivedListener : Listener
    {
        [Hears] void OnLevelUp(rs_level_up message) => Heard.Add($"level {message.level}");
    }

    [Fact]
    public void What_methods_declare_they_hear_once_however_often_listening_begins()
    {
        DerivedListener listener = new();
        listener.Begin();
        listener.Begin();
        Speak();
        Assert.Equal(["3 mails", "level 7", "club"], listener.Heard);

        listener.End();
        listener.End();
        Speak();
        Assert.Equal(3, listener.Heard.Count);
    }

    static void Speak()
    {
        NetworkEvent answers = NetworkSession.Instant.NetworkEvent;
        answers.Raise(new rs_post_count { postCount = 3 });
        answers.Raise(new rs_level_up { level = 7 });
        ReferenceManager.ShowClubMenu();
    }
}
