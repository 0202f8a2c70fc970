namespace Felthaven.Game.State;

/// <summary>
/// Handles the server's answers about one subject, whatever is on the screen. Each derived class is created automatically and listens from
/// the start of the run: after <see cref="NetData"/>, but before every scene, so that scenes find the models up to date.
/// <code>
/// sealed partial class CueAnswers : Answers
/// {
///     [Hears] void Load(rs_cue_load message) => CueModel.SetCueData(message);
/// }
/// </code>
/// Derived classes store nothing themselves: what they learn goes into a model, which is cleared when another player signs in.
/// </summary>
public abstract class Answers
{
    /// <summary>Creates one object of each derived class and lets it listen.</summary>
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
