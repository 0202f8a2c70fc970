/*
 * Finds by reflection each class with a benchmark in the benchmark assembly and runs its methods
 * once, so a class added there is tested without a change here.
 */
using System.Reflection;
using BenchmarkDotNet.Attributes;
using Felthaven.Benchmarks.Net;

namespace Felthaven.Benchmarks.Tests;

public sealed class BenchmarkTests
{
    public static TheoryData<Type> Subjects =>
        [.. typeof(MessageBenchmark).Assembly.GetTypes().Where(type => Marked<BenchmarkAttribute>(type).Any())];

    /// <summary>Benchmarks are seldom measured, so each runs once here: otherwise nobody would notice a broken one.</summary>
    [Theory, MemberData(nameof(Subjects))]
    public void Every_benchmark_still_runs(Type subject)
    {
        object instance = Activator.CreateInstance(subject)!;
        // Setup runs first, since benchmarks may need what it prepares. Null means no arguments,
        // so a method with parameters would throw here.
        foreach (MethodInfo method in Marked<GlobalSetupAttribute>(subject).Concat(Marked<BenchmarkAttribute>(subject)))
            method.Invoke(instance, null);
    }

    static IEnumerable<MethodInfo> Marked<T>(Type type) where T : Attribute =>
        type.GetMethods().Where(method => method.IsDefined(typeof(T)));
}
