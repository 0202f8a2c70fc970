/*
 * Evaluates a formula by recursive descent, in doubles, and rounds down to a whole number only at
 * the end. Sum calls Product, Product calls Signed, and so on down to Value, so the deeper a
 * method lies, the tighter its operator binds. They all move the shared position forward through
 * the text, each starting where the one before stopped. An instance therefore serves for one
 * evaluation.
 */
using System.Globalization;

namespace Felthaven.Content.Rows;

/// <summary>Works out "100+25*n". Powers bind first, then products, then sums.</summary>
public sealed class Formula
{
    readonly string text;
    readonly double n;
    int position;

    Formula(string text, double n) => (this.text, this.n) = (text, n);

    /// <exception cref="FormatException">Says what is wrong.</exception>
    public static long Evaluate(string text, int n)
    {
        // Spaces go first, so that no method has to skip them. The places named in messages are
        // counted without them.
        var formula = new Formula(text.Replace(" ", ""), n);
        // Division by zero gives infinity or NaN here, and the checked cast at the end turns that
        // into an OverflowException.
        var result = formula.Sum();
        // Sum stops at the first sign that it can't use: "2+3)" leaves ")" over.
        if (formula.position < formula.text.Length)
            throw new FormatException($"\"{text}\" goes wrong at \"{formula.text[formula.position..]}\".");
        // 0.29*100 is 28.999999999999996, and nobody who writes it means 28.
        return checked((long)Math.Floor(result + 1e-6));
    }

    double Sum()
    {
        var value = Product();
        while (true)
        {
            if (Takes('+'))
                value += Product();
            else if (Takes('-'))
                value -= Product();
            else
                return value;
        }
    }

    double Product()
    {
        var value = Signed();
        while (true)
        {
            if (Takes('*'))
                value *= Signed();
            else if (Takes('/'))
                value /= Signed();
            else
                return value;
        }
    }

    /// <summary>
    /// The minus covers the whole power, so -2^2 is -4.
    /// </summary>
    double Signed() => Takes('-') ? -Signed() : Power();

    double Power()
    {
        var value = Value();
        // The exponent goes back through Signed, so 2^-1 is 0.5, and 2^3^2 is 2^9, or 512.
        return Takes('^') ? Math.Pow(value, Signed()) : value;
    }

    double Value()
    {
        if (Takes('('))
            return Close(Sum());
        var start = position;
        while (position < text.Length && char.IsAsciiLetter(text[position]))
            position++;
        var word = text[start..position];
        if (word == "n")
            return n;
        if (word != "")
            return Call(word);
        while (position < text.Length && (char.IsAsciiDigit(text[position]) || text[position] == '.'))
            position++;
        return double.TryParse(
            text.AsSpan(start, position - start), NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"\"{text}\" lacks a number at place {start + 1}.");
    }

    double Call(string name)
    {
        Need('(');
        var first = Sum();
        // Halves go up: 2.5 becomes 3 and -2.5 becomes -2. Math.Round would turn 2.5 into 2.
        if (name is "round" or "floor")
            return Close(name == "round" ? Math.Floor(first + 0.5) : Math.Floor(first));
        if (name is not ("min" or "max"))
            throw new FormatException($"\"{text}\" uses {name}, which does not exist.");
        Need(',');
        var second = Sum();
        return Close(name == "min" ? Math.Min(first, second) : Math.Max(first, second));
    }

    double Close(double value)
    {
        Need(')');
        return value;
    }

    void Need(char sign)
    {
        if (!Takes(sign))
            throw new FormatException($"\"{text}\" lacks \"{sign}\" at place {position + 1}.");
    }

    bool Takes(char sign)
    {
        if (position >= text.Length || text[position] != sign)
            return false;
        position++;
        return true;
    }
}
