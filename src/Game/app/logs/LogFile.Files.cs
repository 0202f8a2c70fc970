using System.Diagnostics;
using System.Globalization;
using System.Text;
using Felthaven.Engine.Services;

namespace Felthaven.Game.App.Logs;

public static partial class LogFile
{
    const string ErrorFilePrefix = "StackTrace";

    // In characters. An error that occurs in every frame would fill the disk, and a hundred entries say no more than one.
    const int MostErrorText = 1 << 20;

    static readonly Lock file = new();
    static string? runFile;
    static long accountSerial;
    static int errorText;

    /// <summary>
    /// Number of the player's account, 0 before the login. Set by the main thread, read by any thread that reports an error.
    /// </summary>
    public static long AccountSerial
    {
        get => Volatile.Read(ref accountSerial);
        set => Volatile.Write(ref accountSerial, value);
    }

    /// <summary>Starts writing this run's errors to files.</summary>
    public static void Listen()
    {
        AccountSerial = 0;
        errorText = 0;
        runFile = ENABLE_LOGFILE ? Path.Combine(Folder, FileName("")) : null;
        Stage.Log.Heard += OnErrorLog;
    }

    /// <summary>Name of the file with this run's messages; empty if there is none.</summary>
    public static string GetLogFileName() => Path.GetFileName(runFile) ?? "";

    /// <summary>The current call stack, for errors that come without one.</summary>
    public static string GetStackString(int skipFrames)
    {
        StringBuilder text = new();
        foreach (StackFrame frame in new StackTrace(skipFrames, true).GetFrames())
        {
            text.Append(CultureInfo.InvariantCulture, $"\nDeclaringType : {frame.GetMethod()?.DeclaringType?.FullName}\n");
            text.Append(CultureInfo.InvariantCulture, $"{frame.GetMethod()}\n[{frame.ToString().TrimEnd()}]\n");
        }

        return text.Append("-------- --------").ToString();
    }

    /// <summary>Runs on the thread that reports the error.</summary>
    public static void OnErrorLog(LogEntry entry)
    {
        if (entry.Kind is not (LogKind.Error or LogKind.Exception) || Volatile.Read(ref errorText) > MostErrorText) return;
        string stack = entry.Stack == "" ? GetStackString(3) : entry.Stack;
        string what = $"\n[Game log - {entry.Kind}]\nConditon : {entry.Text}\nStackTrace :\n{stack}";
        string who = $"\n{Stage.Machine.Model}\n{AccountSerial}";
        if (Interlocked.Add(ref errorText, what.Length + who.Length) > MostErrorText) who += "\nFurther errors of this run are left out.";
        // The error and the player's data are written in one go, so that the entries of two threads don't mix.
        Append(Path.Combine(Folder, FileName(ErrorFilePrefix)), what, who);
    }

    static string Folder => Path.Combine(Configuration.GetWritablePath(), "Log");

    static DateTimeOffset Now => Clock.Source.Wall;

    static string FileName(string prefix) => $"{prefix}{Now.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture)}.txt";

    static void WriteRunFile(string message)
    {
        if (LOG_FILEWRITE_ENABLE && runFile != null) Append(runFile, message);
    }

    static void Append(string path, params ReadOnlySpan<string> messages)
    {
        StringBuilder lines = new();
        string time = Now.ToString("'('hh':'mm'/'ss'.'fff')'", CultureInfo.InvariantCulture);
        foreach (string message in messages) lines.Append(time).Append(message).Append('\n');
        try
        {
            lock (file)
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                File.AppendAllText(path, lines.ToString());
            }
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            WriteConsole(problem.Message);
        }
    }
}
