// Files have a MatchType too, and nothing here cares.
global using MatchType = Ruzizezare.Protocol.Game.MatchType;
