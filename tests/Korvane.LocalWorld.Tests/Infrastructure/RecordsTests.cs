/*
 * Checks that Records refuses a type as soon as it is asked for, if something nested in it could
 * not be restored, and that the message names the member.
 */
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Tests.Infrastructure;

public sealed class RecordsTests
{
    [Fact]
    public void What_would_be_empty_after_a_restart_is_named_at_once()
    {
        var fault = Assert.Throws<InvalidOperationException>(new Records().Get<Diary>);
        Assert.Contains($"{nameof(Page)}.{nameof(Page.Lines)}", fault.Message);
    }

    private sealed class Diary
    {
        public Dictionary<string, Page[]> Pages { get; init; } = [];
        public int Length => Pages.Count; // worked out anew
    }

    private sealed class Page
    {
        /// <summary>
        /// It has no setter to put a stored list back, and it lies hidden in an array within a
        /// dictionary.
        /// </summary>
        public List<string> Lines { get; } = [];
    }
}
