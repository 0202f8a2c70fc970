using System.Collections.Concurrent;
using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Services.Host;

/// <summary>
/// Services of the system outside the game, called by method name. Answers come later, on the main thread, each as one text for a named
/// operation. This host can do nothing; derived ones override what they can.
/// </summary>
public class NativeHost
{
    readonly record struct Answer(string Receiver, string Operation, string Text, long Frame);

    readonly ConcurrentQueue<Answer> answers = new();

    /// <summary>Name of the object that takes the answers.</summary>
    public string Receiver { get; set; } = "";

    /// <summary>Whether the host knows a method. Otherwise its answer would never come.</summary>
    public virtual bool Can(string method) => false;

    public virtual void Call(string method, params ReadOnlySpan<object> arguments) { }

    public virtual bool AskFlag(string method, params ReadOnlySpan<object> arguments) => false;

    public virtual string AskText(string method, params ReadOnlySpan<object> arguments) => "";

    /// <summary>Delivers an answer in a later frame, never in the one that asked. May be called on any thread.</summary>
    protected void AnswerLater(string operation, string text) =>
        answers.Enqueue(new Answer(Receiver, operation, text, Clock.FrameNumber));

    internal void Deliver()
    {
        while (answers.TryPeek(out Answer answer) && answer.Frame < Clock.FrameNumber && answers.TryDequeue(out answer))
        {
            Stage.Send(answer.Receiver, answer.Operation, answer.Text);
        }
    }
}
