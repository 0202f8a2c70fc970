namespace Felthaven.Core.Data.Records;

/// <summary>What the source generator adds to each record with a <see cref="TableAttribute"/>.</summary>
public interface IRecord<T> where T : BS_BASE_DATA, IRecord<T>
{
    static abstract TableForm<T> Form { get; }

    static abstract T Read(TableReader reader);
}
