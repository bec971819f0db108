namespace Quillon.Storage;

/// <summary>A newer build has written it. It stays as it is.</summary>
public sealed class NewerSaveException(string path) : Exception($"{path} was written by a newer version and needs one");
