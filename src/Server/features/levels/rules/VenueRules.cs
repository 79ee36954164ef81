namespace Marrowick.Server;

internal sealed record VenueRules(int Id, int NeighborhoodId, int InitialQueueSize, ChapterRules[] Chapters);
