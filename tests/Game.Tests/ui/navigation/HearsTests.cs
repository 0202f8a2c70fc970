/*
 * Checks handlers marked with Hears from two sides. At run time, Mails and Ears at the end of the
 * class take events and write down what they heard. At build time, small sources are compiled in
 * memory, the generators run over them, and the tests read the mistakes they report. Build does
 * this for the Hears generator; the Hub generator is run in its own test.
 */
using Felthaven.Generators.Hears;
using Felthaven.Generators.Hub;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Felthaven.Game.Tests.Ui.Navigation;

public sealed partial class HearsTests : GameTest
{
    // All assemblies that this process can load: those of the framework and of the game.
    static readonly MetadataReference[] assemblies =
    [
        .. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Select(file => MetadataReference.CreateFromFile(file)),
    ];

    [Fact]
    public void A_class_hears_its_own_events_and_those_of_its_base_class_until_it_stops()
    {
        Ears ears = new();
        ears.Begin();
        // Listening twice has to add each handler once, or the list below would hold every entry
        // double.
        ears.Begin();
        NetworkSession.Instant.NetworkEvent.Raise(new rs_post_count { postCount = 3 });
        ReferenceManager.ShowClubMenu();
        ReferenceManager.ShowOptionMenu();
        // "3 mails" comes from the handler of the base class, and "club" twice from one method
        // that hears two events.
        Assert.Equal(["3 mails", "club", "club"], ears.Heard);

        ears.End();
        // Stopping twice has to do no harm, and the count below stays at 3 only if the base class
        // has stopped too.
        ears.End();
        NetworkSession.Instant.NetworkEvent.Raise(new rs_post_count());
        ReferenceManager.ShowClubMenu();
        Assert.Equal(3, ears.Heard.Count);
    }

    /// <summary>
    /// A null sentence means that the handler is right. Errors with another id are left out, and
    /// two with this id would fail the test.
    /// </summary>
    [Theory]
    [InlineData("[Hears] void On(rs_login message) { }", null)]
    [InlineData("[Hears(nameof(ReferenceManager.FriendInvitedData))] void On(rs_invite_friend_nickname message) { }", null)]
    [InlineData(
        "[Hears] void On(string message) { }",
        "On has to take one server's answer, such as rs_login, or to name an event: [Hears(nameof(ReferenceManager.OpenClubMenu))]")]
    [InlineData(
        "[Hears(\"OpenClubMenu\")] void On() { }", "On has to name its event like this: [Hears(nameof(ReferenceManager.OpenClubMenu))]")]
    [InlineData("[Hears(nameof(ReferenceManager.OpenPub))] void On() { }", "ReferenceManager has no event OpenPub, which On would hear")]
    [InlineData(
        "[Hears(nameof(ReferenceManager.RankingData))] void On(int place) { }",
        "On has to take what RankingData tells: void On(rs_rb_ranklist protocol)")]
    public void A_wrong_handler_is_a_build_error_that_names_the_mistake(string method, string? sentence) =>
        Assert.Equal(sentence, Build($"partial class Menu {{ {method} }}").SingleOrDefault(error => error.Id == "HEARS")?.GetMessage());

    [Fact]
    public void Every_event_needs_a_handler_or_the_mark_Unheard()
    {
        // Has each combination once: OpenPub is heard and OpenBank is marked, so both are fine;
        // OpenCafe is neither and OpenShop is both, so each is a mistake. The delegate _OpenPub
        // stands for the event OpenPub.
        const string Source = """
            using Felthaven.Game.Ui.Navigation;
            namespace Felthaven.Game.Ui.Navigation { class HubAttribute : System.Attribute; class UnheardAttribute : System.Attribute; }
            [Hub] static partial class Signals
            {
                public delegate void _OpenPub();
                public delegate void _OpenCafe();
                [Unheard] public delegate void _OpenBank();
                [Unheard] public delegate void _OpenShop();
            }
            partial class Menu { [Hears(nameof(Signals.OpenPub))] [Hears(nameof(Signals.OpenShop))] void Open() { } }
            """;
        CSharpCompilation menu = CSharpCompilation.Create("Menu", [CSharpSyntaxTree.ParseText(Source)], assemblies);
        // Reads the generator's own messages and not the compiler's, so the source need not build
        // completely.
        CSharpGeneratorDriver.Create(new HubGenerator()).RunGeneratorsAndUpdateCompilation(menu, out _, out var mistakes);
        Assert.Equal(
        [
            "Nobody hears OpenCafe: a method needs [Hears(nameof(Signals.OpenCafe))], or this line the mark [Unheard]",
            "OpenShop is heard: take the mark [Unheard] away",
        ],
            mistakes.Select(static one => one.GetMessage()));
    }

    [Fact]
    public void A_class_that_cannot_hear_doesnt_build()
    {
        const string Method = "[Hears] void On(rs_login message) { }";
        // The menus in the test of wrong handlers don't call Listen() either, but they aren't
        // sealed, so a derived class still could.
        Assert.Contains("nothing in Menu calls Listen()", Assert.Single(Build($"sealed partial class Menu {{ {Method} }}")).GetMessage());
        // This sentence is the compiler's: the generated half meets a class that isn't partial.
        // Being the single error, it isn't buried under others.
        Assert.Contains("Missing partial modifier", Assert.Single(Build($"class Menu {{ {Method} }}")).GetMessage());
    }

    /// <summary>
    /// Puts the source into a namespace with the usings it needs, and returns the generator's
    /// mistakes together with the compiler's errors, including those in generated code. Warnings
    /// are dropped.
    /// </summary>
    static List<Diagnostic> Build(string source)
    {
        CSharpCompilation menu = CSharpCompilation.Create(
            "Menu",
            [
                CSharpSyntaxTree.ParseText(
                    $"using Felthaven.Core.Net.Protocol.Messages; using Felthaven.Game.Ui.Navigation; namespace Menus; {source}"),
            ],
            assemblies,
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary));
        // Built as a library, since a program would also be missing its Main.
        CSharpGeneratorDriver.Create(new HearsGenerator()).RunGeneratorsAndUpdateCompilation(menu, out Compilation built, out var mistakes);
        return [.. mistakes, .. built.GetDiagnostics().Where(one => one.Severity == DiagnosticSeverity.Error)];
    }

    partial class Mails
    {
        public List<string> Heard { get; } = [];

        /// <summary>
        /// Without a name, the type of the message decides which answer is heard.
        /// </summary>
        [Hears] void OnPostCount(rs_post_count message) => Heard.Add($"{message.postCount} mails");
    }

    sealed partial class Ears : Mails
    {
        public void Begin() => Listen();

        public void End() => StopListening();

        [Hears(nameof(ReferenceManager.OpenClubMenu))]
        [Hears(nameof(ReferenceManager.OpenOptionMenu))]
        void Club() => Heard.Add("club");
    }
}
