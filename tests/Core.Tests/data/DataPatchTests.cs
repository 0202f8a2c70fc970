/*
 * Packs one entry of DataPatch.Largest zero bytes, which shrinks to under a hundredth of that, and
 * expects Read to throw InvalidDataException.
 */
using Felthaven.Core.Data;

namespace Felthaven.Core.Tests.Data;

public sealed class DataPatchTests
{
    [Fact]
    public void A_small_archive_that_would_fill_the_memory_is_refused()
    {
        byte[] archive = DataPatch.Write([new("CueTable", new byte[DataPatch.Largest])]);
        Assert.InRange(archive.Length, 0, DataPatch.Largest / 100);
        Assert.Throws<InvalidDataException>(() => DataPatch.Read(archive));
    }
}
