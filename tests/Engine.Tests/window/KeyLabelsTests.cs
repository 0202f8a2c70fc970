using Felthaven.Engine.Window;
using Raylib_cs;

namespace Felthaven.Engine.Tests.Window;

public sealed class KeyLabelsTests
{
    const string French = "__&É\"'(-È_ÇÀ)=__AZERTYUIOP^$__QSDFGHJKLMÙ²_*WXCVBN,;:!";
    const string Dvorak = "__1234567890[]__',.PYFGCRL/=__AOEUIDHTNS-`_\\;QJKXBMWVZ";
    const string Greek = "__1234567890-=__;         []__         _'`_\\       ,./";

    /// <param name="places">The keys that count as A, C, V, X and Z, by what an English keyboard has in their places.</param>
    [Theory]
    [InlineData(French, "Q C V X W")]
    [InlineData(Dvorak, "A I . B /")]
    [InlineData(Greek, "A C V X Z")]
    public void Each_letter_is_on_one_key_and_keeps_its_English_place_only_if_no_key_bears_it(string labels, string places)
    {
        ILookup<KeyboardKey, char> found = "ABCDEFGHIJKLMNOPQRSTUVWXYZ[];',./".ToLookup(key => KeyLabels.Of((KeyboardKey)key, labels));
        Assert.Equal(places, string.Join(' ', "ACVXZ".Select(letter => string.Concat(found[(KeyboardKey)letter]))));
    }
}
