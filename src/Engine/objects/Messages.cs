using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Objects;

public sealed partial class SceneObject
{
    /// <summary>For callers that know an operation only by its name, such as the native host. False if no component knows it.</summary>
    public bool Send(string message, object? argument = null)
    {
        bool known = false;
        for (int i = 0; i < components.Count; i++)
        {
            try { known |= components[i].OnMessage(message, argument); }
            catch (Exception problem) { ErrorLog.Report(problem, components[i]); }
        }

        return known;
    }
}
