namespace Quillon.Benchmarks;

/// <summary>Prints figures one below the other, each with the most that it may be.</summary>
internal sealed class Table
{
    public Table() => Console.WriteLine($"{"",-66}{"measured",10}{"",7}{"at most",9}");

    public void Section(string title) => Console.WriteLine($"\n{title}");

    public void Add(string what, double value, string unit, double? most = null) => Console.WriteLine(FormattableString.Invariant(
        $"  {what,-64}{value,10:#,0.##} {unit,-6}{most,9:#,0.##}{(most is null ? "" : value <= most ? "  holds" : "  MISSED")}").TrimEnd());
}
