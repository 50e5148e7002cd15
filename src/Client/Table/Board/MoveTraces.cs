using Ruzizezare.Engine;

namespace Ruzizezare.Client.Table;

/// <summary>Where the checkers moved in this turn have come from.</summary>
internal sealed class MoveTraces : Node;
