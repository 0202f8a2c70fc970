using System.Collections.Concurrent;
using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Services.Host;

/// <summary>
/// What the phone's own side did for the game: called by method name, it answers later, on the main thread, with one
/// text for a named operation. This one can do nothing; others override what they can.
/// </summary>
public class NativeHost
{
    readonly record struct Answer(string Receiver, string Operation, string Text, long Frame);

    readonly ConcurrentQueue<Answer> answers = new();

    /// <summary>Name of the object that takes the answers.</summary>
    public string Receiver { get; set; } = "";

    /// <summary>Ask before waiting for an answer that will never come.</summary>
    public virtual bool Can(string method) => false;

    public virtual void Call(string method, params ReadOnlySpan<object> arguments) { }

    public virtual bool AskFlag(string method, params ReadOnlySpan<object> arguments) => false;

    public virtual int AskNumber(string method, params ReadOnlySpan<object> arguments) => 0;

    public virtual string AskText(string method, params ReadOnlySpan<object> arguments) => "";

    /// <summary>Never arrives in the frame that asked. From any thread.</summary>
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
