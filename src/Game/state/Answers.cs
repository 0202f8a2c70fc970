namespace Felthaven.Game.State;

/// <summary>
/// What becomes of the server's answers about one subject, whatever is on the screen. Each class derived from it is found by itself
/// and listens from the start of the run, after the account and before every scene, which therefore finds the models changed.
/// <code>
/// sealed partial class CueAnswers : Answers
/// {
///     [Hears] void Load(rs_cue_load message) => CueModel.SetCueData(message);
/// }
/// </code>
/// It keeps nothing itself: what it learns belongs into a model, which another player's sign-in clears.
/// </summary>
public abstract class Answers
{
    /// <summary>One of each class, all of them listening.</summary>
    internal static IReadOnlyList<Answers> HearAll()
    {
        Answers[] all =
        [
            .. typeof(Answers).Assembly.GetTypes()
                .Where(static type => type.IsSubclassOf(typeof(Answers)))
                .OrderBy(static type => type.FullName, StringComparer.Ordinal)
                .Select(static type => (Answers)Activator.CreateInstance(type)!),
        ];
        foreach (Answers one in all) one.Listen();
        return all;
    }

    internal void End() => StopListening();

    protected abstract void Listen();

    protected abstract void StopListening();
}
