/*
 * Builds a table from request numbers to handlers by reflection, once, when the class is first
 * used. Make reads the request type from each marked function, and Wrap hides that type behind a
 * delegate that takes any Message. Find then only looks up the table.
 */
using System.Collections.Frozen;
using System.Reflection;

namespace Felthaven.Server.Requests;

/// <summary>Finds the function that handles a request by the type of its parameter, so that no list has to be kept.</summary>
static class Handlers
{
    /// <summary>
    /// A marked function with the wrong parameters makes this fail, and with it every lookup.
    /// </summary>
    static readonly FrozenDictionary<PROTOCOL, Handler> all = Marked.Functions<AnswersAttribute>()
        .Select(found => Make(found.Function, found.Mark))
        .ToFrozenDictionary(handler => handler.Request);

    /// <summary>
    /// Null if no function is marked for the request.
    /// </summary>
    public static Handler? Find(PROTOCOL request) => all.GetValueOrDefault(request);

    static Handler Make(MethodInfo function, AnswersAttribute mark)
    {
        Type request = function.GetParameters()[1].ParameterType;
        Action<RequestContext, Message> run = typeof(Handlers).GetMethod(nameof(Wrap), BindingFlags.NonPublic | BindingFlags.Static)!
            .MakeGenericMethod(request).CreateDelegate<Func<MethodInfo, Action<RequestContext, Message>>>()(function);
        // An empty request is created just to read its number, so request types need a constructor
        // without parameters.
        return new(((Message)Activator.CreateInstance(request)!).Id, mark.BeforeLogin, mark.IsSentOnce, run);
    }

    static Action<RequestContext, Message> Wrap<T>(MethodInfo function) where T : Request
    {
        Action<RequestContext, T> run = function.CreateDelegate<Action<RequestContext, T>>();
        return (context, message) => run(context, (T)message);
    }
}

sealed record Handler(PROTOCOL Request, bool BeforeLogin, bool IsSentOnce, Action<RequestContext, Message> Run);
