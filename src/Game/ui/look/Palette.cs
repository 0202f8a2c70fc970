namespace Felthaven.Game.Ui.Look;

/// <summary>
/// The colours that the whole game shares. Ink is dark, for screens and panels; chalk is light, for pop-ups, notices and whatever is
/// chosen. Each kind of game has its own cloth.
/// </summary>
public static class Palette
{
    /// <summary>Backgrounds, and text on light planes.</summary>
    public static readonly Colour Ink0 = 0x0C0E13;

    /// <summary>Panels and bars.</summary>
    public static readonly Colour Ink1 = 0x161A23;

    /// <summary>Disabled buttons, and discs behind icons.</summary>
    public static readonly Colour Ink2 = 0x212735;

    /// <summary>Buttons, switches and scroll bars.</summary>
    public static readonly Colour Ink3 = 0x303849;

    /// <summary>Marks and badges that shouldn't stand out.</summary>
    public static readonly Colour Ink4 = 0x4A546A;

    public static readonly Colour InkSide = 0x1A1F2B;
    public static readonly Colour Well = 0x090B10;
    public static readonly Colour Dimmer = new Colour(0x07, 0x09, 0x0D).WithAlpha(0.8f);

    /// <summary>Pop-ups, notices, selected things, and text on dark planes.</summary>
    public static readonly Colour Chalk = 0xF6F1E6;
    public static readonly Colour ChalkSide = 0xCFC8B8;
    public static readonly Colour ChalkControl = 0xDDD4C0;

    public static readonly Colour QuietOnInk = 0xAEB4C2;
    public static readonly Colour QuietOnChalk = 0x585F70;
    public static readonly Colour DisabledText = 0x8C94A6;

    /// <summary>Main buttons, the charge of a shot, and other highlights.</summary>
    public static readonly Colour One = 0xFFC42E;
    public static readonly Colour OneSide = 0xC98704;
    public static readonly Colour OneText = 0x17130A;

    /// <summary>What is switched on, done or won.</summary>
    public static readonly Colour Good = 0x14926A;
    public static readonly Colour GoodLight = 0x37C98B;

    /// <summary>Dangerous actions, and badges.</summary>
    public static readonly Colour Red = 0xCB2C27;
    public static readonly Colour RedSide = 0x8A1714;
    public static readonly Colour RedText = 0xFFFDF7;

    /// <summary>A light red, for signs and bars on dark planes.</summary>
    public static readonly Colour RedLight = 0xF0635C;

    /// <summary>A dark red, for letters on light planes.</summary>
    public static readonly Colour RedOnChalk = 0xA51E1A;

    public static readonly Colour BallWhite = 0xF9F5EC;

    /// <summary>Balls 1 to 8; balls 9 to 15 have the first seven colours as a stripe.</summary>
    public static readonly Colour[] Balls = [0xFFC21F, 0x2458E6, 0xE4302B, 0x7440CF, 0xFF7B1C, 0x2BAF4E, 0x9A2036, 0x171A21];

    public static readonly Colour EightBall = 0x0A7A55;
    public static readonly Colour NineBall = 0x1A70B0;
    public static readonly Colour ThreeCushion = 0x6B45C6;
    public static readonly Colour FourBall = 0x8F3B9C;
    public static readonly Colour Missions = 0xC2441A;
    public static readonly Colour ClubBattle = 0xC02A50;

    public static readonly Colour Common = 0x566078;
    public static readonly Colour Rare = 0x2458C8;
    public static readonly Colour Epic = 0x6B3FC4;
    public static readonly Colour Legend = 0xC2501A;

    /// <summary>From common to legendary, for grades 1 to 4.</summary>
    public static readonly Colour[] Grades = [Common, Rare, Epic, Legend];

    /// <summary>Backgrounds of players' cards, by league.</summary>
    public static readonly Colour[] LeagueCloths = [0x7A4526, 0x4E576D, 0x875004, 0x15675A, 0x1A5BA8, 0xA8244A, 0x5E33B0];

    /// <summary>Light, middle and dark shade of each league's metal or stone.</summary>
    public static readonly (Colour Light, Colour Middle, Colour Dark)[] Leagues =
    [
        (0xF0B084, 0xB0663A, 0x6E3A1D),
        (0xFFFFFF, 0xAEB8C8, 0x66708A),
        (0xFFE79A, 0xF0AE24, 0x9A6200),
        (0xE2FFF6, 0x6FCDB8, 0x2A7B70),
        (0xE2F7FF, 0x4DB8F2, 0x1B5FB4),
        (0xFFD2DC, 0xE83B62, 0x7E1030),
        (0xEBDDFF, 0x9A63EC, 0x4A1C9C),
    ];
}
