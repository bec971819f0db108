using System.Collections.Concurrent;
using System.Reflection;
using Korvane.LocalWorld.Tests;
using Xunit.v3;

[assembly: ForgetsNothing]

namespace Korvane.LocalWorld.Tests;

/// <summary>
/// Fails each test whose city has <see cref="Forgotten"/> something, once its method is over: what a city throws at the end of
/// its using would take the place of the test's own fault in the report.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class ForgetsNothingAttribute : BeforeAfterTestAttribute
{
    private static readonly ConcurrentDictionary<string, string[]> Found = [];

    public static void Check(string[] forgotten)
    {
        if (TestContext.Current is { Test: { } test, TestState: null }) // its method still runs
            Found.AddOrUpdate(test.UniqueID, forgotten, (_, before) => [.. before, .. forgotten]);
        else
            Assert.Empty(forgotten);
    }

    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        if (Found.TryRemove(test.UniqueID, out var forgotten))
            Assert.Empty(forgotten);
    }
}
