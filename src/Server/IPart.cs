namespace Ruzizezare.Server;

/// <summary>
/// What takes part in the server. A feature's classes are found by it, once each and under every such interface that they have, so that none
/// has to be entered in a list.
/// </summary>
internal interface IPart;
