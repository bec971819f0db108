namespace Quillon.Storage.Stamps;

/// <summary>
/// A number or text that shapes nothing, such as a price: <see cref="CodeStamp"/> leaves out constants that become one by its implicit
/// conversion. So it can stand in the same row as what does count.
/// </summary>
public interface IShapeless;
