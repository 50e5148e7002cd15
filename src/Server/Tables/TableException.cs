namespace Ruzizezare.Server.Tables;

/// <summary>The game cannot be played by a table that was changed. The message is for whoever changed it.</summary>
/// <param name="fault">Begins with the place.</param>
public sealed class TableException(string file, string fault) : IOException($"{file}: {fault.TrimEnd('.')}.");
