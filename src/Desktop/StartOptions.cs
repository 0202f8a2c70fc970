/*
 * Turns the command line into one immutable record that the rest of the start reads. Read walks
 * through the arguments as pairs of name and value, and each pair that it understands replaces the
 * record with a copy in which one property differs. The small Read methods below it take composite
 * values apart and answer null for what they can't parse, which makes Read refuse the whole
 * command line. Options are not checked against each other here: the program's start decides which
 * of them wins.
 */
using System.Globalization;
using System.Net;
using Felthaven.Core.Data;
using Felthaven.Core.Net.Protocol;
using Felthaven.Game.App.Start;

namespace Felthaven.Desktop;

/// <summary>The arguments with which the program was started. Most are for developers.</summary>
sealed record StartOptions
{
    /// <summary>
    /// Nothing ties this text to the switch in Read, so a new option has to be entered in both. It
    /// is also printed below the description of a misunderstood argument.
    /// </summary>
    public const string Help = """
        --open NAME           open a menu, a match or a tool directly; "list" shows all names
        --language Spanish    use this one of the game's languages
        --cue 1302:3          practise or play a match with this cue: its number and grade
        --size 1280x720       size of the window
        --picture FILE        save a picture of the window as PNG and end
        --after SECONDS       ... this long after the place has opened; 1 if not set
        --burst 12            ... as this many frames in a row: FILE-01.png, FILE-02.png ...
        --display 75          show this many frames a second, whatever the screen can do
        --videos card         show a card for a second instead of a reward video; "missing": there are no videos
        --store test          buy without paying; the server needs the command "openstore on"
        --overlay frames      show the frames per second; "rate": the same, small; "memory": the machine's memory
        --clips keep          keep each stroke as a clip for the design of stages; the console prints it
        --press B@1,Leave@2   press a key, or a button with this text, this many seconds after the place has opened; =Hello@3 writes into a field
        --measure SECONDS     draw as many frames as possible, print the speed and end
        --play-shots FILE     play a list of shots without a window and print where the balls end
        --judge-pool FILE     judge a list of pool shots without a window and print the results
        --judge-carom FILE    play a list of carom shots without a window and print the points
        --data FOLDER         keep the player's data in this folder instead of the usual one
        --server HOST:PORT    play on this server instead of the game's own; with /KEY after it, on no other at this address
        --serve PORT          run a game server for this machine, without a window; 0 takes any free port
        --serve ADDRESS:PORT  ... for everybody who can reach this machine at this address
        --data FOLDER         ... with its accounts in this folder instead of the usual one
        --patience SECONDS    ... that ends this long after the last player has left
        """;

    /// <summary>
    /// Null opens the game's first scene. The name "list" opens nothing: the program prints the
    /// names and ends before there is a window.
    /// </summary>
    public string? Open { get; private init; }

    /// <summary>Null for the language that the player has chosen.</summary>
    public string? Language { get; private init; }

    /// <summary>Null for the place's own.</summary>
    public (int Index, int Grade)? Cue { get; private init; }

    /// <summary>
    /// Path of the PNG; null for no picture. With a picture, the program ends by itself, and its
    /// exit code is 1 if errors were logged.
    /// </summary>
    public string? Picture { get; private init; }

    /// <summary>
    /// Seconds of game time from the arrival at the place to the picture. Presses that are due
    /// later than this are dropped, but only if a picture is asked for.
    /// </summary>
    public double After { get; private init; } = 1;

    /// <summary>Number of pictures in a row; 0 for a single one.</summary>
    public int Burst { get; private init; }

    /// <summary>Pictures a second; 0 for the screen's own rate.</summary>
    public int DisplayRate { get; private init; }

    /// <summary>Null for a window that looks equally large on every screen.</summary>
    public (int Width, int Height)? Size { get; private init; }

    /// <summary>
    /// Kept in the order of the arguments, not sorted by time. They are played in this order, so
    /// with "B@5,Leave@2" Leave follows right after B, at about 5 seconds.
    /// </summary>
    public IReadOnlyList<(string What, double After)> Presses { get; private init; } = [];

    /// <summary>
    /// Read finds the value by its name, so the enum needs members called "card" and "missing" in
    /// whatever case; otherwise the parsing would throw. Without the option this is the enum's zero
    /// value.
    /// </summary>
    public DevelopData.VideoTypes Videos { get; private init; }

    public bool HasTestStore { get; private init; }

    /// <summary>The readings that are shown above every scene, such as "frames"; null for none.</summary>
    public string? Overlay { get; private init; }

    public bool KeepsClips { get; private init; }

    /// <summary>Seconds for which the speed is measured; 0 for no measurement.</summary>
    public double Measure { get; private init; }

    /// <summary>
    /// Path of the list; null for none. The start looks at this before JudgePool, JudgeCarom and
    /// Serve, in that order, and runs only the first that is set.
    /// </summary>
    public string? PlayShots { get; private init; }

    public string? JudgePool { get; private init; }

    public string? JudgeCarom { get; private init; }

    /// <summary>The server to play on, and the first digits of its key if the player knows them; null for the game's own.</summary>
    public (string Host, int Port, string Key)? Server { get; private init; }

    /// <summary>Where to listen as a server. Without an address only this machine can connect.</summary>
    public (IPAddress? Address, int Port)? Serve { get; private init; }

    /// <summary>
    /// Null for the usual folder. It holds the accounts when Serve is set and the player's data
    /// otherwise, but a place that brings its own server uses a folder for this run instead.
    /// </summary>
    public string? Data { get; private init; }

    /// <summary>
    /// Passed on only when the program runs as a server; null if no limit was given.
    /// </summary>
    public TimeSpan? Patience { get; private init; }

    /// <summary>Returns null and describes the problem if the arguments can't be understood.</summary>
    public static StartOptions? Read(string[] args, out string problem)
    {
        StartOptions options = new();
        problem = "";
        for (int i = 0; i < args.Length; i += 2)
        {
            // A name at the very end has no partner and gets an empty value, which the first case
            // of the switch refuses.
            string value = i + 1 < args.Length ? args[i + 1] : "";
            StartOptions? next = args[i] switch
            {
                _ when value == "" => null,
                "--open" => options with { Open = value },
                "--language" when TextBook.Languages.Contains(value) => options with { Language = value },
                "--cue" when ReadCue(value) is { } cue => options with { Cue = cue },
                "--picture" => options with { Picture = value },
                "--burst" when int.TryParse(value, CultureInfo.InvariantCulture, out int count) => options with { Burst = count },
                "--display" when int.TryParse(value, CultureInfo.InvariantCulture, out int rate) => options with { DisplayRate = rate },
                "--after" when double.TryParse(value, CultureInfo.InvariantCulture, out double seconds) => options with { After = seconds },
                "--measure" when double.TryParse(value, CultureInfo.InvariantCulture, out double seconds) =>
                    options with { Measure = seconds },
                "--size" when ReadSize(value) is { } size => options with { Size = size },
                "--videos" when value is "card" or "missing" =>
                    options with { Videos = Enum.Parse<DevelopData.VideoTypes>(value, ignoreCase: true) },
                "--store" when value is "test" => options with { HasTestStore = true },
                "--overlay" when value is "frames" or "rate" or "memory" => options with { Overlay = value },
                "--clips" when value is "keep" => options with { KeepsClips = true },
                "--press" when ReadPresses(value) is { } presses => options with { Presses = [.. options.Presses, .. presses] },
                "--play-shots" => options with { PlayShots = value },
                "--judge-pool" => options with { JudgePool = value },
                "--judge-carom" => options with { JudgeCarom = value },
                "--server" when ReadServer(value) is { } server => options with { Server = server },
                "--serve" when ushort.TryParse(value, out ushort port) => options with { Serve = (null, port) },
                "--serve" when ReadPlace(value) is { } place && IPAddress.TryParse(place.Host, out IPAddress? address) =>
                    options with { Serve = (address, place.Port) },
                "--data" => options with { Data = value },
                "--patience" when double.TryParse(value, CultureInfo.InvariantCulture, out double seconds) =>
                    options with { Patience = TimeSpan.FromSeconds(seconds) },
                _ => null,
            };
            if (next == null)
            {
                problem = $"Not understood: {args[i]} {value}\n{Help}";
                return null;
            }

            // The next pair builds on this copy, so the last of several equal options counts. Only
            // "--press" adds to what came before.
            options = next;
        }

        return options;
    }

    /// <summary>
    /// Reads "B@1,=Hello@3" as B after 1 second and =Hello after 3; the equals sign stays for the
    /// player of the presses. One bad entry refuses the whole list, and a text can't contain a
    /// comma or an @, because both separate.
    /// </summary>
    static List<(string, double)>? ReadPresses(string value)
    {
        List<(string, double)> presses = [];
        foreach (string press in value.Split(','))
        {
            string[] parts = press.Split('@');
            if (parts.Length != 2 || !double.TryParse(parts[1], CultureInfo.InvariantCulture, out double after)) return null;
            presses.Add((parts[0], after));
        }

        return presses;
    }

    static (int Index, int Grade)? ReadCue(string value)
    {
        string[] parts = value.Split(':');
        // Stays 1 if the value has no colon, so "1302" means the same as "1302:1". "1302:7" is
        // refused, since grades end at 6.
        int grade = 1;
        return int.TryParse(parts[0], out int index)
            && (parts.Length == 1 || (parts.Length == 2 && int.TryParse(parts[1], out grade))) && grade is >= 1 and <= 6
            ? (index, grade)
            : null;
    }

    static (string Host, int Port)? ReadPlace(string value)
    {
        // The last colon separates the port, so that an address with colons of its own stays
        // whole: "::1:8080" gives "::1" and 8080. A colon in front of everything is refused, as
        // the host would be empty.
        int colon = value.LastIndexOf(':');
        return colon > 0 && ushort.TryParse(value[(colon + 1)..], out ushort port) ? (value[..colon], port) : null;
    }

    static (string Host, int Port, string Key)? ReadServer(string value)
    {
        string[] parts = value.Split('/', 2);
        // The pattern with parentheses doesn't match null, despite its var, so a bad place is
        // refused here. A missing key becomes an empty text, which passes, whereas null from
        // ReadShortName refuses the value.
        return ReadPlace(parts[0]) is var (host, port) && (parts.Length == 1 ? "" : Tls.ReadShortName(parts[1])) is { } key
            ? (host, port, key)
            : null;
    }

    /// <summary>
    /// Reads "1280x720" as 1280 by 720. The x must be a small letter, and each side must lie
    /// between 1 and 19,999.
    /// </summary>
    static (int, int)? ReadSize(string value)
    {
        string[] parts = value.Split('x');
        return parts.Length == 2 && int.TryParse(parts[0], out int width) && int.TryParse(parts[1], out int height)
            && width is > 0 and < 20_000 && height is > 0 and < 20_000 ? (width, height) : null;
    }
}
