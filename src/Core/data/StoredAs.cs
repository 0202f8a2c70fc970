/*
 * Form in which a Column's value is stored; the default is Int32.
 */
namespace Felthaven.Core.Data;

public enum StoredAs
{
    Int32,
    Int64,
    Text,
}
