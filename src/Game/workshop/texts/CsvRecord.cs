namespace Marrowick.Game;

/// <summary>Line of the spreadsheet: a level with a tutorial.</summary>
public readonly record struct CsvRecord(
    string venue, string chapter, string level, string fileName, string title, string foodType, string ch1, string ch2,
    string supply, string station, string bundle, string stationImage);
