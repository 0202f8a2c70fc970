/*
 * Builds a table once, from request number to the marked function that answers it, so that no
 * message needs reflection again.
 */
using System.Collections.Frozen;
using System.Reflection;

namespace Felthaven.Server.Working;

/// <summary>Finds the function that handles a request by the type of its parameter, so that no list has to be kept.</summary>
static class Handlers
{
    /// <summary>
    /// Two functions for one request throw here, and then every lookup fails.
    /// </summary>
    static readonly FrozenDictionary<PROTOCOL, Handler> all = Marked.Functions<AnswersAttribute>()
        .Select(found => Make(found.Function, found.Mark))
        .ToFrozenDictionary(handler => handler.Request);

    public static Handler? Find(PROTOCOL request) => all.GetValueOrDefault(request);

    static Handler Make(MethodInfo function, AnswersAttribute mark)
    {
        Type request = function.GetParameters()[1].ParameterType;
        Action<Work, Message> run = typeof(Handlers).GetMethod(nameof(Wrap), BindingFlags.NonPublic | BindingFlags.Static)!
            .MakeGenericMethod(request).CreateDelegate<Func<MethodInfo, Action<Work, Message>>>()(function);
        // The instance is made only to read its Id, so a request needs a public constructor
        // without parameters.
        return new(((Message)Activator.CreateInstance(request)!).Id, mark.BeforeLogin, mark.IsSentOnce, run);
    }

    static Action<Work, Message> Wrap<T>(MethodInfo function) where T : Request
    {
        // A function whose signature doesn't fit throws here, while the table is built, rather
        // than when it is run.
        Action<Work, T> run = function.CreateDelegate<Action<Work, T>>();
        return (work, message) => run(work, (T)message);
    }
}

sealed record Handler(PROTOCOL Request, bool BeforeLogin, bool IsSentOnce, Action<Work, Message> Run);
